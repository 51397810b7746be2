/*
 * Saves a document to a local file and, less often, to a remote service, and loads it from either.
 * Save writes the file first and then decides about the remote copy from the time of the last one,
 * which lives in Preferences. LoadLocal decodes the file and passes any failure to RejectLocal.
 * The encoder serves the local file only; the remote service gets the content as it was given.
 */
using Gatehouse.Engine.Files;

namespace Gatehouse.Framework.Data.Saves;

public sealed class SaveController(
    ISaveDataEncoder localEncoder,
    ISaveEventListener listener,
    ISaveRemoteService remote,
    ISaveTimeReader time,
    int minServerDelay,
    Preferences preferences) : ISaveController
{
    /// <summary>
    /// One key for all controllers on the same Preferences, so a remote save by one restarts the
    /// delay for the others too.
    /// </summary>
    private const string LastServerSaveKey = "LAST_SERVER_SAVE_TIME";

    /// <summary>When the server last took a copy, in seconds on its own clock. It outlives the program.</summary>
    public int LastServerSaveTime
    {
        get => preferences.GetInt(LastServerSaveKey);
        private set => preferences.Set(LastServerSaveKey, value);
    }

    public void Save(string content, string filePath, string dataName, bool forceRemoteSave)
    {
        SaveLocal(content, filePath);
        // The delay must be exceeded, not just reached: with a delay of 60 and a last save at
        // 1000, 1060 sends nothing and 1061 does. A failed local save doesn't stop this step.
        if (forceRemoteSave || time.GetCurrentTimestamp() - LastServerSaveTime > minServerDelay)
        {
            remote.Save(dataName, content, OnRemoteSaved, listener.OnRemoteSaveError);
        }
    }

    public void LoadLocal(string filePath)
    {
        string content;
        try
        {
            content = localEncoder.DecodeData(File.ReadAllBytes(filePath));
        }
        catch (Exception error)
        {
            // A missing file ends here as well, since ReadAllBytes throws for it.
            RejectLocal(filePath, error.Message);
            return;
        }

        // Stays outside the try, so an exception from the listener isn't taken for a bad file,
        // which would be set aside.
        listener.OnLocalLoadSuccess(content);
    }

    public void RejectLocal(string filePath, string reason)
    {
        // Comes before the listener hears of it, so a new file that the listener writes at once
        // isn't the one moved away.
        WholeFile.SetAside(filePath, reason);
        listener.OnLocalLoadError($"#Save# Exception thrown while trying to load. Exception Message: {reason}");
    }

    public void LoadRemote(string dataName) =>
        remote.LoadServerCall(dataName, listener.OnRemoteLoadSuccess, listener.OnRemoteLoadError);

    public void LoadS3(string dataName) =>
        remote.LoadWebRequest(dataName, listener.OnS3LoadSuccess, listener.OnS3LoadError);

    private void SaveLocal(string content, string filePath)
    {
        try
        {
            WholeFile.Write(filePath, localEncoder.EncodeData(content));
        }
        catch (Exception error)
        {
            listener.OnLocalSaveError($"#Save# Exception thrown while trying to save. Exception Message: {error.Message}");
            return;
        }

        listener.OnLocalSaveSuccess();
    }

    private void OnRemoteSaved()
    {
        // Stamped when the server confirms, not when the call goes out; after an error the old
        // time stands, and the next Save may try again.
        LastServerSaveTime = time.GetCurrentTimestamp();
        listener.OnRemoteSaveSuccess();
    }
}

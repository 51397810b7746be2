using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Saves;

/// <summary>Keeps a document of the game on this device, and a copy of it on the game server.</summary>
/// <param name="localEncoder">Makes the bytes of the file.</param>
/// <param name="remote">Takes the copies.</param>
/// <param name="serverTime">Tells when a copy is due.</param>
/// <param name="minServerDelay">Seconds that lie between two copies at least, unless somebody insists.</param>
/// <param name="preferences">Remember the last copy.</param>
public sealed class SaveController(
    ISaveDataEncoder localEncoder, SaveRemoteServiceCore remote, ServerTimeController serverTime, int minServerDelay, Preferences preferences)
{
    private const string LastServerSaveKey = "LAST_SERVER_SAVE_TIME";

    /// <summary>When the server last took a copy, in seconds on its own clock. It outlives the program.</summary>
    public int LastServerSaveTime
    {
        get => preferences.GetInt(LastServerSaveKey);
        private set => preferences.Set(LastServerSaveKey, value);
    }

    /// <summary>Writes the file now, and sends the copy when the last one is old enough or the caller insists.</summary>
    /// <returns>Whether the file is written.</returns>
    /// <exception cref="ArgumentException">The document is empty. What was saved before stays.</exception>
    public bool Save(string content, string filePath, string dataName, bool forceRemoteSave)
    {
        ArgumentException.ThrowIfNullOrEmpty(content);
        var isWritten = false;
        try
        {
            WholeFile.Write(filePath, localEncoder.EncodeData(content));
            isWritten = true;
        }
        catch (Exception error)
        {
            Log.Error($"#Save# Exception thrown while trying to save. Exception Message: {error.Message}");
        }

        // A clock that was once in the future must not hold the copies back until then.
        if (forceRemoteSave || Math.Abs(serverTime.Time - LastServerSaveTime) > minServerDelay)
        {
            SaveRemote(content, dataName).Forget();
        }

        return isWritten;
    }

    /// <returns>None when there is no file. One that makes no sense is kept under another name, and the save before takes its place.</returns>
    public T? LoadLocal<T>(string filePath, Func<string, T?> understand)
        where T : class => WholeFile.ReadBytes(filePath, content => understand(localEncoder.DecodeData(content)));

    private async Task SaveRemote(string content, string dataName)
    {
        if (await remote.Save(dataName, content))
        {
            LastServerSaveTime = serverTime.Time;
        }
    }
}

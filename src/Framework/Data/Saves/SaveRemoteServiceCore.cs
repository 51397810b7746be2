/*
 * Carries saves and loads to the server by two routes. Save and LoadServerCall fill in a call from
 * the factory and turn its outcome into callbacks. LoadWebRequest instead fetches a static file
 * over HTTP, from an address that GetLoadUrl builds out of the player's id. That request has this
 * object as its owner, and Dispose cancels the owner's Lifetime.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Saves;

/// <summary>Keeps the copies on the game server.</summary>
public sealed class SaveRemoteServiceCore(
    CallFactory callFactory, ServerTimeController serverTime, CoreServerSettings settings, UserModel user, WebClient web)
    : ISaveRemoteService, IWaitOwner, IDisposable
{
    private const int FolderLevels = 4;
    private const int FirstErrorStatus = 400;

    private readonly CancellationTokenSource _life = new();

    public CancellationToken Lifetime => _life.Token;

    public void Save(string dataName, string contentToSave, Action onSaved, Action<string> onError)
    {
        if (callFactory.Create<CallSaveData>() is { } call)
        {
            (call.DataTime, call.DataName, call.Body) = (serverTime.GetServerTimestamp(), dataName, contentToSave);
            call.Call(_ => onSaved(), _ => onError($"#Save# SAVE CALL ERROR CODE: {call.ErrorCode}"));
        }
    }

    public void LoadServerCall(string dataName, Action<string?> onLoaded, Action<string> onError)
    {
        if (callFactory.Create<CallLoadData>() is { } call)
        {
            call.DataName = dataName;
            // Body and ErrorCode are read inside the callbacks, when the call has ended, not when
            // it is sent.
            call.Call(_ => onLoaded(call.Body), _ => onError($"#Save# LOAD CALL ERROR CODE: {call.ErrorCode}"));
        }
    }

    /// <summary>
    /// Nobody awaits Load, so the caller learns the outcome from the callbacks alone.
    /// </summary>
    public void LoadWebRequest(string dataName, Action<string> onLoaded, Action<string> onError) =>
        Load(dataName, onLoaded, onError).Forget();

    /// <summary>The address of a static copy. Four levels of folders, named by the start of the player's id, spread the copies.</summary>
    /// <exception cref="FormatException">The player has no id of this server.</exception>
    public string GetLoadUrl(string dataName)
    {
        var id = user.IdUser;
        // The id needs four characters after the entry point, or the slices below would run past
        // its end. Only the length is tested, not the prefix.
        if (id.Length < settings.EntryPoint.Length + FolderLevels)
        {
            throw new FormatException($"\"{id}\" is no player's id");
        }

        var start = id[settings.EntryPoint.Length..];
        // For entry point "eu1" and id "eu1abcdef", start is "abcdef" and the folders are
        // "a/ab/abc/abcd". The whole id follows them as a folder of its own.
        var folders = string.Join('/', Enumerable.Range(1, FolderLevels).Select(length => start[..length]));
        var root = Debug.IsDebugBuild ? "test_user_data" : "user_data";
        // No slash is put between S3Url and the entry point, so one needed there must come from
        // the settings.
        return $"{settings.S3Url}{settings.EntryPoint}/{root}/{folders}/{id}/{dataName}";
    }

    public void Dispose()
    {
        // Cancel has to come first, as a disposed source throws when it is cancelled.
        _life.Cancel();
        _life.Dispose();
    }

    private async Task Load(string dataName, Action<string> onLoaded, Action<string> onError)
    {
        string url;
        try
        {
            // Caught here because an exception leaving this unawaited task wouldn't reach the
            // caller; onError does.
            url = GetLoadUrl(dataName);
        }
        catch (FormatException error)
        {
            onError(error.Message);
            return;
        }

        var reply = await web.Get(url, this);
        // Status 399 would still load, while 404 is an error, so a missing copy ends in onError
        // here.
        if (reply.HasArrived && reply.Status < FirstErrorStatus)
        {
            onLoaded(reply.Text);
        }
        else
        {
            onError(reply.HasArrived ? $"HTTP status {reply.Status}" : "The server can't be reached");
        }
    }
}

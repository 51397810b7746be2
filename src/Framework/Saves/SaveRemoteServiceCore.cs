using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Saves;

/// <summary>Keeps copies of documents on the game server.</summary>
public sealed class SaveRemoteServiceCore(
    WebCallJsonEngine server, ServerTimeController serverTime, CoreServerSettings settings, UserModel user, WebClient web)
{
    private const int FolderLevels = 4;
    private const int FirstErrorStatus = 400;

    /// <summary>Whoever leaves a scene saves first, so this wait outlives scenes.</summary>
    /// <returns>Whether the server has taken the copy.</returns>
    public async Task<bool> Save(string dataName, string contentToSave)
    {
        var call = await server.Send(
            new CallSaveData { DataTime = serverTime.GetServerTimestamp(), DataName = dataName, Body = contentToSave }, server);
        return IsOk(call, "SAVE");
    }

    /// <returns>None when the server holds nothing under that name, or doesn't answer.</returns>
    public async Task<string?> LoadServerCall(string dataName, IWaitOwner owner)
    {
        var call = await server.Send(new CallLoadData { DataName = dataName }, owner);
        return IsOk(call, "LOAD") ? call.Body : null;
    }

    /// <summary>Fetches the copy that lies among the server's static files.</summary>
    /// <returns>None when there is none, or nobody answers.</returns>
    public async Task<string?> LoadWebRequest(string dataName, IWaitOwner owner)
    {
        var id = user.IdUser;
        if (id.Length < settings.EntryPoint.Length + FolderLevels)
        {
            Log.Error($"\"{id}\" is no player's id");
            return null;
        }

        // Four levels of folders, named by the start of the player's id, spread the copies.
        var start = id[settings.EntryPoint.Length..];
        var folders = string.Join('/', Enumerable.Range(1, FolderLevels).Select(length => start[..length]));
        var root = Debug.IsDebugBuild ? "test_user_data" : "user_data";
        var reply = await web.Get($"{settings.S3Url}{settings.EntryPoint}/{root}/{folders}/{id}/{dataName}", owner);
        return reply.HasArrived && reply.Status < FirstErrorStatus ? reply.Text : null;
    }

    private static bool IsOk(CallBase call, string kind)
    {
        if (!call.IsOk)
        {
            Log.Error($"#Save# {kind} CALL ERROR CODE: {call.ErrorCode}");
        }

        return call.IsOk;
    }
}

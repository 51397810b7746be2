using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Saves;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Saves;

/// <summary>Keeps the player's progress in a file, with a copy on the game server now and then.</summary>
public sealed class SaveService(
    SaveModelGenerator generator, JsonSystem json, PlayerFolder folder, SaveRemoteServiceCore remote, ServerTimeController serverTime, Preferences preferences)
{
    internal const string FileName = "Save/save.bytes";
    private const string RemoteSaveDataName = "SAVE";
    private const int SecondsForRemoteSave = 120;

    private readonly string _path = folder.PathOf(FileName);
    private readonly SaveController _controller = new(new PlainDataEncoder(), remote, serverTime, SecondsForRemoteSave, preferences);

    /// <summary>What was last loaded; none for a new player. It still holds the prisons that are not loaded.</summary>
    public SaveModel? CurrentSaveModel { get; private set; }

    /// <summary>What the player has answered when he was asked for his opinion.</summary>
    public ReviewSaveModel Review { get; private set; } = new();

    /// <summary>
    /// Until when the prison has lived, in Unix seconds on the game server's clock. What follows is time away. None before it is
    /// played: there is nothing to save then.
    /// </summary>
    public int? PlayedUntil { get; set; }

    /// <summary>Saves what has been played.</summary>
    /// <returns>Whether it is on the disk.</returns>
    public bool Save() => PlayedUntil is { } time && _controller.Save(
        json.SerializeObject(generator.GenerateSaveModel(CurrentSaveModel, time) with { Review = Review }), _path, RemoteSaveDataName, forceRemoteSave: false);

    /// <summary>Reads the file, or the server's copy when there is none that makes sense.</summary>
    public async Task Load(IWaitOwner owner)
    {
        CurrentSaveModel = _controller.LoadLocal(_path, json.DeserializeObject<SaveModel>) ?? await LoadCopy(owner) ?? CurrentSaveModel;
        Review = CurrentSaveModel?.Review ?? Review;
    }

    private async Task<SaveModel?> LoadCopy(IWaitOwner owner)
    {
        if (await remote.LoadServerCall(RemoteSaveDataName, owner) is not { } copy)
        {
            return null;
        }

        try
        {
            return json.DeserializeObject<SaveModel>(copy) ?? throw new JsonException("it is empty");
        }
        catch (JsonException error)
        {
            Log.Error($"#Save# The server's copy can't be read: {error.Message}");
            return null;
        }
    }
}

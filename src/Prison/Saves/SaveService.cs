using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Saves;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Prison.Saves;

/// <summary>Keeps the player's progress in a file, with a copy on the game server now and then.</summary>
public sealed class SaveService(
    SaveModelGenerator generator, JsonSystem json, PlayerFolder folder, SaveRemoteServiceCore remote, ServerTimeController serverTime, Preferences preferences)
{
    internal const string FileName = "Save/save.bytes";
    private const string RemoteSaveDataName = "SAVE";
    private const int SecondsForRemoteSave = 120;

    private readonly SaveController _controller = new(new PlainDataEncoder(), remote, serverTime, SecondsForRemoteSave, preferences);

    /// <summary>The last save, when the disk did not take it.</summary>
    private string? _unsaved;

    /// <summary>Somebody has tried to save: with success, or the disk is full.</summary>
    public event Action<bool>? Tried;

    public string FilePath { get; } = Path.Combine(folder.Root, FileName);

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
    public bool Save()
    {
        if (PlayedUntil is not { } time)
        {
            return false;
        }

        var save = json.SerializeObject(generator.GenerateSaveModel(CurrentSaveModel, time) with { Review = Review });
        var isSaved = _controller.Save(save, FilePath, RemoteSaveDataName, forceRemoteSave: false);
        _unsaved = isSaved ? null : save;
        Tried?.Invoke(isSaved);
        return isSaved;
    }

    /// <summary>Reads the file, or the server's copy when there is none that makes sense. On a journey with a full disk, nothing is lost.</summary>
    public async Task Load(IWaitOwner owner)
    {
        CurrentSaveModel = _unsaved is { } unsaved
            ? Understand(unsaved)
            : _controller.LoadLocal(FilePath, UnderstandPlayed) ?? await LoadCopy(owner) ?? CurrentSaveModel;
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
            return Understand(copy);
        }
        catch (JsonException error)
        {
            Log.Error($"#Save# The server's copy can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>A file without a prison is damaged. On the server, that is a new player.</summary>
    private SaveModel UnderstandPlayed(string text) =>
        Understand(text) is { Prisons.Prisons.Count: > 0 } save ? save : throw new JsonException("it holds no prison");

    /// <summary>What is null in a damaged save is left out: the rest of a list still counts.</summary>
    private SaveModel Understand(string text)
    {
        // The serializer would take the first half of a text for a whole one.
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var save = JObject.Load(reader);
        foreach (var nothing in save.Descendants().Where(static token => token.Type == JTokenType.Null).ToArray())
        {
            (nothing.Parent as JProperty ?? nothing).Remove();
        }

        return json.DeserializeObject<SaveModel>($"{save}")!;
    }
}

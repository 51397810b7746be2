using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Saves;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Saves;

/// <summary>Keeps the player's progress in a file, with a copy on the game server now and then.</summary>
public sealed class SaveService : IGameSaveEventListener
{
    private const string FileName = "Save/save.bytes";
    private const string RemoteSaveDataName = "SAVE";
    private const int SecondsForRemoteSave = 120;

    private readonly SaveModelGenerator _generator;
    private readonly IJsonSystem _json;
    private readonly string _path;
    private readonly SaveController _controller;
    private TaskCompletionSource<SaveModel?> _loading = new();

    public SaveService(
        SaveModelGenerator generator, IJsonSystem json, PlayerFolder folder, ISaveRemoteService remote, ISaveTimeReader time, Preferences preferences)
    {
        (_generator, _json, _path) = (generator, json, folder.PathOf(FileName));
        _controller = new SaveController(new PlainDataEncoder(), this, remote, time, SecondsForRemoteSave, preferences);
    }

    /// <summary>What was last loaded; none for a new player. It still holds the prisons that are not loaded.</summary>
    public SaveModel? CurrentSaveModel { get; private set; }

    /// <param name="time">Until when the prison was played, in Unix seconds on the game server's clock.</param>
    public void Save(int time) =>
        _controller.Save(_json.SerializeObject(_generator.GenerateSaveModel(CurrentSaveModel, time)), _path, RemoteSaveDataName, forceRemoteSave: false);

    /// <summary>Reads the file, or the server's copy when there is none that makes sense.</summary>
    public async Task Load()
    {
        _loading = new();
        _controller.LoadLocal(_path);
        CurrentSaveModel = await _loading.Task ?? CurrentSaveModel;
    }

    void ISaveEventListener.OnLocalLoadSuccess(string dataLoaded)
    {
        if (Read(dataLoaded, out var mistake) is { } saved)
        {
            _loading.SetResult(saved);
        }
        else
        {
            _controller.RejectLocal(_path, mistake);
        }
    }

    void ISaveEventListener.OnLocalLoadError(string error) => _controller.LoadRemote(RemoteSaveDataName);

    void ISaveEventListener.OnRemoteLoadSuccess(string? dataLoaded)
    {
        var saved = Read(dataLoaded ?? "", out var mistake);
        if (saved is null)
        {
            Log.Error($"#Save# The server's copy can't be read: {mistake}");
        }

        _loading.SetResult(saved);
    }

    void ISaveEventListener.OnRemoteLoadError(string error) => _loading.SetResult(null);

    void ISaveEventListener.OnLocalSaveError(string error) => Log.Error(error);

    private SaveModel? Read(string text, out string mistake)
    {
        mistake = "it is empty";
        try
        {
            return _json.DeserializeObject<SaveModel>(text);
        }
        catch (JsonException error)
        {
            mistake = error.Message;
            return null;
        }
    }
}

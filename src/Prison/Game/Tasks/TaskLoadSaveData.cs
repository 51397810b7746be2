using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Saves;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Finds out what the player has reached, if he has played before.</summary>
public sealed class TaskLoadSaveData : LoadingTask
{
    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly SaveModelLoader _loader = null!;

    protected override Task Load() => Use(_saves.FilePath, async () =>
    {
        await _saves.Load(this);
        if (_saves.CurrentSaveModel is { } saved)
        {
            _loader.LoadLevels(saved.Prisons);
        }
    });
}

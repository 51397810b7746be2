using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Prison.Saves;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Finds out what the player has reached, if he has played before.</summary>
public sealed class TaskLoadSaveData : GameTask
{
    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly SaveModelLoader _loader = null!;

    public override void DoStart() => Load().Forget();

    private async Task Load()
    {
        await _saves.Load(this);
        if (_saves.CurrentSaveModel is { } saved)
        {
            _loader.LoadLevels(saved.Prisons);
        }

        Complete();
    }
}

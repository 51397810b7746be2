/*
 * Loads the scene of the next prison and then fills it, either from the save or with starting
 * money and workers. The scene must stand before Restore runs, because the saved state is put into
 * the loaded prison. Both steps go through Use, which names the file at fault when something
 * throws, and the tutorials are initialized last, after either way of filling.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Workers;
using Gatehouse.Prison.Saves;
using Gatehouse.Prison.Tutorials;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Game.Tasks;

/// <summary>Puts the player's prison into the world, as he left it or as a new one.</summary>
public sealed class TaskLoadCurrentPrisonLevel : LoadingTask
{
    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly SaveService _saves = null!;

    [Inject]
    private readonly SaveModelLoader _loader = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly TimeService _time = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly TutorialService _tutorials = null!;

    protected override async Task Load()
    {
        var id = _levels.NextPrisonLevelId;
        // NextPrisonLevelId falls back to the default id without checking that the game data has
        // it, so the lookup can still come back empty.
        var level = _levels.Find(id)?.Model ?? throw new DataFileException($"game-data.json: \"prisonLevels\" has no \"{id}\"");
        await Use($"Scene {level.StaticModel.SceneName} or game-data.json", () => _levels.LoadPrisonScene(id));
        await Use(_saves.FilePath, () => Restore(level));
    }

    private Task Restore(PrisonLevelModel level)
    {
        // The economy is restored from any save, even one that knows nothing of this prison; only
        // the prison's own state depends on its entry below.
        if (_saves.CurrentSaveModel is { } saved)
        {
            _loader.LoadEconomy(saved);
        }

        if (_saves.CurrentSaveModel?.Prisons.Prisons.GetValueOrDefault(level.Id) is { } prison)
        {
            _loader.LoadPrison(prison);
        }
        else
        {
            _currency.SetMoney(level.StaticModel.InitialMoney);
            _workers.CreateInitialWorkers();
            AwaitFirstBus();
        }

        _tutorials.Initialize();
        return Task.CompletedTask;
    }

    /// <summary>Whoever comes from another prison is two hours ahead of the first prisoners, so that his cook has lunch ready. A new player is led by the deputy.</summary>
    private void AwaitFirstBus()
    {
        // This runs only when the save has no entry for this prison, so any entry counted here
        // belongs to another one. Without an entrance time in the schedule the clock is left
        // alone.
        if (_saves.CurrentSaveModel is { Prisons.Prisons.Count: > 0 } && _schedule.GetScheduleEntry(Activities.Entrance) is { ScheduleTimes: [var arrival, ..] })
        {
            // If the first entrance starts at ten o'clock, the game begins at eight.
            _time.SetGameTime(UnifiedTime.AddUnifiedDurationToTime(arrival.UnifiedTimeStarts, -2 * UnifiedTime.Hour));
        }
    }
}

/*
 * Passes a change of prison on to the systems that keep something for each level. The subscription
 * made in Initialize answers SceneLoaded, while OnPrisonLevelReady is called directly, later, once
 * the state of the prison has been put back.
 */
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.World.Doors;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from a change of prisons.</summary>
public sealed class LevelsEvents(
    PrisonLevelsSystem levels,
    ConsumablesSystem consumables,
    GarbageSystem garbage,
    DoorsService doors,
    PatrolService patrols,
    ManagerSystem managers,
    BoosterSystem boosters,
    ZonesBuildIndicatorService signs,
    SoundService sounds,
    Ground ground) : IInitializable
{
    public void Initialize() => levels.SceneLoaded += level =>
    {
        consumables.PrisonId = level.Id;
        garbage.LoadPrisonGarbage(level.Id);
        managers.Reposition();
        boosters.OnPrisonLevelSceneLoaded(level.View!);
        // The stinger depends on HasBeenVisited still answering false here, so a visit must not be
        // recorded before SceneLoaded is raised.
        if (!levels.HasBeenVisited(level.Id))
        {
            sounds.PlaySound(Sounds.EvolutionStinger);
        }
    };

    /// <summary>Everything in the loaded prison is as it was left.</summary>
    public void OnPrisonLevelReady()
    {
        ground.Scan();
        patrols.Refresh();
        signs.RefreshBuildIndicators();
        doors.OpenAllCellDoors();
    }
}

/*
 * Brings everything that depends on the zones up to date when building starts or ends. Both
 * handlers share OnZoneBuildChanged, which recalculates profits, energy, water, signs, menus and
 * paths. The end of building adds the effect, the sound and the refreshes that only a finished
 * zone calls for. Energy and water report back through their Updated events, which refresh the
 * labels in the header.
 */
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Framework.World.Walk;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.World.Effects;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from work on a zone.</summary>
public sealed class ZonesEvents(
    ZonesSystem zones,
    WorkerBuilderSubSystem builders,
    WorkerGuardSubSystem guards,
    PatrolService patrols,
    ProfitsService profits,
    ZonesBuildIndicatorService signs,
    EnergyService energy,
    WaterService water,
    ConsumablesSystem consumables,
    FxService effects,
    SoundService sounds,
    PrisonHeader header,
    PrisonMainMenu mainMenu,
    BuildMenu buildMenu,
    ZoneMenu zoneMenu,
    ReviewService reviews,
    Ground ground,
    UnitWalkSystem walking) : IInitializable
{
    /// <summary>Whoever has built the second cell block knows whether he likes the game.</summary>
    private const string ReviewZone = "P00_MODULE_02";

    public void Initialize()
    {
        zones.BuildStarted += OnZoneBuildStarted;
        zones.BuildFinished += OnZoneBuildFinished;
        energy.Updated += header.RefreshEnergyLabel;
        water.Updated += header.RefreshWaterLabel;
    }

    private void OnZoneBuildStarted(ZoneController zone)
    {
        // The shared values are refreshed before the builders hear of the zone, here and when it
        // is finished.
        OnZoneBuildChanged();
        builders.OnZoneBuildStarted(zone);
    }

    private void OnZoneBuildFinished(ZoneController zone)
    {
        (zone as CellController)?.OpenDoor();
        // A zone without a view, or whose view has no FxPoint, is finished without an effect; the
        // rest goes on as usual.
        if (zone.View?.FxPoint is { } place)
        {
            effects.Spawn(place.FxName, place.Object.WorldPosition);
        }

        sounds.PlaySound(Sounds.Build);
        OnZoneBuildChanged();
        builders.OnZoneBuildFinished(zone);
        guards.RefreshGuardsSpeed();
        patrols.Refresh();
        consumables.RefreshViews();
        header.RefreshPrisoners();
        mainMenu.RefreshEmployeeAlert();
        if (zone.Id == ReviewZone)
        {
            // Isn't awaited, because the handler of an event can't wait for it: the question is
            // asked later, while the game goes on.
            reviews.AskWhenNobodyIsBusy().Forget();
        }
    }

    private void OnZoneBuildChanged()
    {
        profits.RefreshProfits();
        signs.RefreshBuildIndicators();
        energy.Refresh();
        water.Refresh();
        buildMenu.Refresh();
        zoneMenu.Refresh();
        // The scan comes before the search for ways, so that walkers plan on the ground as the
        // building has changed it.
        ground.Scan();
        walking.FindWaysAgain();
    }
}

using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus;
using Gatehouse.Prison.People.Workers.Builders;
using Gatehouse.Prison.People.Workers.Guards;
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
    PrisonHeader header,
    PrisonMainMenu mainMenu,
    Ground ground) : IInitializable
{
    public void Initialize()
    {
        zones.BuildStarted += OnZoneBuildStarted;
        zones.BuildFinished += OnZoneBuildFinished;
        energy.Updated += header.RefreshEnergyLabel;
        water.Updated += header.RefreshWaterLabel;
    }

    private void OnZoneBuildStarted(ZoneController zone)
    {
        OnZoneBuildChanged(zone);
        builders.OnZoneBuildStarted(zone);
    }

    private void OnZoneBuildFinished(ZoneController zone)
    {
        (zone as CellController)?.OpenDoor();
        OnZoneBuildChanged(zone);
        builders.OnZoneBuildFinished(zone);
        guards.RefreshGuardsSpeed();
        patrols.Refresh();
        consumables.RefreshViews();
        header.RefreshPrisoners();
        mainMenu.RefreshEmployeeAlert();
    }

    private void OnZoneBuildChanged(ZoneController zone)
    {
        profits.RefreshProfits();
        signs.RefreshBuildIndicators();
        energy.Refresh();
        water.Refresh();
        ground.Scan();
    }
}

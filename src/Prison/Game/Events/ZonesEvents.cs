using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from work on a zone.</summary>
public sealed class ZonesEvents(ZonesSystem zones, EnergyService energy, WaterService water, Ground ground) : IInitializable
{
    public void Initialize()
    {
        zones.BuildStarted += OnZoneBuildStarted;
        zones.BuildFinished += OnZoneBuildFinished;
    }

    private void OnZoneBuildStarted(ZoneController zone)
    {
        water.Refresh();
        energy.Refresh();
        ground.Scan();
    }

    private void OnZoneBuildFinished(ZoneController zone)
    {
        energy.Refresh();
        water.Refresh();
        ground.Scan();
    }
}

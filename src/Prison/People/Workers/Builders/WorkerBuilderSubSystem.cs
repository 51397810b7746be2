using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Builders;

/// <summary>Sends the builders to whatever is under construction.</summary>
public sealed class WorkerBuilderSubSystem(PeopleSystem people, ZonesSystem zones, Chance chance)
    : WorkerSubSystem(people, zones, PeopleType.Builder)
{
    private readonly BuildingProcessService _process = new();

    internal Chance Chance => chance;

    private IEnumerable<BuilderController> HiredBuilders => HiredWorkers.Cast<BuilderController>();

    public void OnZoneBuildStarted(ZoneController zone)
    {
        Log.Info($"#Building# Zone started building {zone.Id}");
        _process.AddBuildingZone(zone);
        _process.RedistributeWorkingBuilders([.. HiredBuilders]);
    }

    public void OnZoneBuildFinished(ZoneController zone)
    {
        foreach (var builder in FindBuildersInZone(zone))
        {
            builder.Work.UnassignBuildingToWork();
        }

        _process.RemoveBuildingZone(zone);
        _process.RedistributeWorkingBuilders([.. HiredBuilders]);
    }

    /// <summary>Lets time go by in which nobody watches: whoever was sent to a site is at work there, and goes on when it is done.</summary>
    public void BuildUnwatched(int seconds)
    {
        for (; seconds > 0 && _process.BuildingZones.Count > 0; seconds--)
        {
            foreach (var zone in _process.BuildingZones.ToArray())
            {
                zone.Build.SetSpeedLevel(FindBuildersInZone(zone).Count);
                zone.Build.Tick(1f);
            }
        }
    }

    /// <summary>Whoever comes back to his prison finds them at work, not on their way.</summary>
    public void ResumeWork()
    {
        foreach (var builder in HiredBuilders)
        {
            builder.Work.TeleportToWork();
        }
    }

    /// <summary>One of those at the fullest site, or else the one who came last.</summary>
    public override WorkerController? FindBestWorkerToFire() =>
        chance.Pick(FindBuildersInZone(_process.GetZoneWithHighPopulation())) ?? base.FindBestWorkerToFire();

    public override void Dispose()
    {
        _process.Dispose();
        base.Dispose();
    }

    internal List<BuilderController> FindBuildersInZone(ZoneController? zone) =>
        zone is null ? [] : [.. HiredBuilders.Where(builder => builder.Work.WorkingZone == zone)];

    protected override WorkerController CreateController(PeopleModel model) => new BuilderController(model, People, this, _process);

    protected override void OnWorkerHired(WorkerController worker)
    {
        if (_process.GetZoneWithLowPopulation() is { } zone)
        {
            ((BuilderController)worker).Work.AssignBuildingToWork(zone);
        }
    }
}

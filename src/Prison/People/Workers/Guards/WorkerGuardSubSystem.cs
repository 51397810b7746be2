using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Guards;

/// <summary>The guards. The better their quarters, the farther they see and the faster they run.</summary>
public sealed class WorkerGuardSubSystem(PeopleSystem people, ZonesSystem zones, PatrolService routes)
    : WorkerSubSystem(people, zones, PeopleType.Guard)
{
    public void RefreshGuardsSpeed()
    {
        var bonus = HomeZone?.Stats.TotalSpeedReward ?? 0f;
        foreach (var guard in WorkersInScene)
        {
            guard.View!.BonusSpeed = bonus;
        }
    }

    /// <summary>The guard who attends to somebody already, or else the nearest one on patrol.</summary>
    public WorkerController? FindClosestGuard(PeopleController person, float baseDistance) =>
        FindClosest(person, baseDistance + (HomeZone?.Stats.TotalDetectionReward ?? 0f));

    /// <summary>The last one who isn't on patrol, if there is one.</summary>
    public override WorkerController? FindBestWorkerToFire() =>
        HiredWorkers.LastOrDefault(static guard => !((GuardController)guard).IsOnPatrol) ?? (HiredWorkers is [var first, ..] ? first : null);

    protected override WorkerController CreateController(PeopleModel model) => new GuardController(model, People, routes);

    protected override void OnWorkerHired(WorkerController worker) => RefreshGuardsSpeed();
}

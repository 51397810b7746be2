using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.People.Vehicles;

/// <summary>Sends a vehicle whose crew fetches prisoners who have broken down: one for each of them.</summary>
public abstract class WorkerEntranceService(PeopleSystem people, PrisonersSystem prisoners, BusSystem buses, string vehicle, PeopleType crew)
{
    private BusView? _busView;
    private bool _canBusSpawn;

    /// <summary>Where the vehicle's door is, while it is in the prison.</summary>
    public SlotView? Door => _busView?.ExitSlot;

    /// <summary>Whoever calls while the vehicle is still on its way is served when it arrives.</summary>
    public void SpawnWorkerFromBus(PrisonerController target)
    {
        if (_busView is null)
        {
            (_canBusSpawn, _busView) = (false, buses.Spawn(vehicle, OnBusArrived));
        }
        else if (_canBusSpawn)
        {
            SpawnWorkerWithTarget(target);
        }
    }

    /// <summary>One of the crew is back at the door. The last one leaves with the vehicle.</summary>
    public void OnWorkerArrived()
    {
        if (people.Count(crew) <= 1)
        {
            Leave();
        }
    }

    public void Dispose() => _busView = null;

    protected abstract bool NeedsVehicle(PrisonerController prisoner);

    private void OnBusArrived(BusView bus)
    {
        _canBusSpawn = true;
        var targets = prisoners.Prisoners.Where(prisoner => prisoner.State == PrisonerFsmState.StressDespawn && NeedsVehicle(prisoner)).ToArray();
        buses.LetOut(bus, targets, SpawnWorkerWithTarget, () =>
        {
            if (people.Count(crew) == 0)
            {
                Leave();
            }
        });
    }

    private void SpawnWorkerWithTarget(PrisonerController target)
    {
        if (target.View is not null && !IsFetched(target) && people.Spawn(people.GenerateUniqueId(), crew) is { } worker)
        {
            worker.Interaction.AssignTarget(InteractionType.Generic, target.Id);
            _busView!.LetOut(worker);
        }
    }

    /// <summary>Whoever calls in the moment in which the vehicle arrives is served with those who have waited.</summary>
    private bool IsFetched(PrisonerController prisoner) =>
        people.PeopleInScene.Any(worker => worker.Model.Type == crew && worker.Interaction.TargetId(InteractionType.Generic) == prisoner.Id);

    private void Leave()
    {
        _busView?.Leave();
        _busView = null;
    }
}

/// <summary>Comes for those who are at the end of their strength.</summary>
public sealed class AmbulanceService(PeopleSystem people, PrisonersSystem prisoners, BusSystem buses)
    : WorkerEntranceService(people, prisoners, buses, "ambulance", PeopleType.ExternalDoctor)
{
    protected override bool NeedsVehicle(PrisonerController prisoner) => !prisoner.Necesities.IsAngryFactorAgressive;
}

/// <summary>Comes for those who rage.</summary>
public sealed class PoliceVanService(PeopleSystem people, PrisonersSystem prisoners, BusSystem buses)
    : WorkerEntranceService(people, prisoners, buses, "police_van", PeopleType.PoliceOfficer)
{
    protected override bool NeedsVehicle(PrisonerController prisoner) => prisoner.Necesities.IsAngryFactorAgressive;
}

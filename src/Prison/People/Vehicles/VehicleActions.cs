/*
 * Lets state machines call vehicles and use them. The generic bases hold the behaviour and take
 * the service as their type parameter, so the ambulance and police van versions differ only in
 * which service is injected. Calling leads to a vehicle or, if one already waits, to a worker for
 * that prisoner; the arrival action lets the service decide whether the vehicle may go.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Prisoners.Actions;
using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.People.Vehicles;

public sealed class SpawnBus : InstantAction
{
    [Inject]
    private readonly EntranceService _entrance = null!;

    /// <summary>Keeps the vehicle for whoever wants to look at it.</summary>
    [Field]
    public Parameter<SceneObject> SpawnedBus { get; init; }

    /// <summary>
    /// The parameter gets the first child of the vehicle's object, not that object itself, so a
    /// child has to exist by the time SpawnBus returns.
    /// </summary>
    protected override void Act(StateMachine machine) => SpawnedBus.Set(machine, _entrance.SpawnBus().Object.Children[0]);
}

public abstract class CallVehicle<T> : PrisonerAction
    where T : WorkerEntranceService
{
    [Inject]
    private readonly T _vehicles = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _vehicles.SpawnWorkerFromBus(person);
}

public sealed class CallAmbulance : CallVehicle<AmbulanceService>;

public sealed class CallPoliceVan : CallVehicle<PoliceVanService>;

public abstract class GoToVehicle<T> : PeopleAction
    where T : WorkerEntranceService
{
    [Inject]
    private readonly T _vehicles = null!;

    public override bool Finishes => false;

    protected override void Act(PeopleController person, StateMachine machine)
    {
        // The service forgets its vehicle as soon as it sends it off; Door is null from then on
        // and nobody is moved.
        if (_vehicles.Door is { } door)
        {
            person.Navigation.MoveTo(door.Position);
        }
    }
}

public sealed class GoToAmbulance : GoToVehicle<AmbulanceService>;

public sealed class GoToPoliceVan : GoToVehicle<PoliceVanService>;

public abstract class SendArrivedEventToVehicle<T> : PeopleAction
    where T : WorkerEntranceService
{
    [Inject]
    private readonly T _vehicles = null!;

    /// <summary>
    /// The vehicle goes when the crew counts one or none: with two of them about, the first to
    /// report leaves it standing.
    /// </summary>
    protected override void Act(PeopleController person, StateMachine machine) => _vehicles.OnWorkerArrived();
}

public sealed class SendArrivedEventToAmbulance : SendArrivedEventToVehicle<AmbulanceService>;

public sealed class SendArrivedEventToPoliceVan : SendArrivedEventToVehicle<PoliceVanService>;

/// <summary>Takes a prisoner along, in a wheelchair or on his feet.</summary>
public sealed class ChangeParentOfTargetPrisoner : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (person.Interaction.Target(InteractionType.Generic)?.View is { } passenger && person.View!.Object.GetBelow<SlotView>() is { } seat)
        {
            // Keeping the world place means that the change of parent alone doesn't move him; the
            // hop does.
            passenger.Object.SetParent(seat.Object, keepWorldPlace: true);
            passenger.HopTo(seat.Position, seat.Rotation);
            passenger.IsMoving = true;
        }
    }
}

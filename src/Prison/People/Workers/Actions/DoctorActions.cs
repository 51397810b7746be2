using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

public class AssignRandomInfirmaryIdleSlot : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (_zones.FindFirstByZoneType(ZoneType.Infirmary)?.Slots.GetRandomSlot(static slot => slot is { IsFree: true, Type: SlotType.Idle }) is { } place)
        {
            person.Slots.AssignSlot(place);
        }
    }
}

public sealed class DoctorGoToIdleSlot : AssignRandomInfirmaryIdleSlot
{
    protected override void Act(WorkerController person, StateMachine machine)
    {
        base.Act(person, machine);
        if (person.Slots.Slot?.View is { } place)
        {
            person.Navigation.MoveTo(place.Position);
        }
    }
}

/// <summary>Goes to the slot beside his patient's.</summary>
public sealed class GoToPrisonerSlot : PeopleAction<WorkerController>
{
    public override bool Finishes => false;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        var patients = person.Interaction.Target(InteractionType.Generic)?.Slots.Slot;
        if ((patients?.DependencySlot ?? patients) is { View: { } place } slot)
        {
            person.Slots.AssignSlot(slot);
            person.Navigation.MoveTo(place.Position);
        }
    }
}

public sealed class StopDoctorRoutine : PeopleAction<WorkerController>
{
    protected override void Act(WorkerController person, StateMachine machine)
    {
        person.Navigation.StopMoving();
        person.Slots.FreeSlot();
    }
}

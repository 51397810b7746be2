/*
 * Sends workers to idle slots of the infirmary or to their patients. Those who are sent get the
 * slot assigned before they walk to it, and StopDoctorRoutine takes back both, the walk and the
 * slot.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;

namespace Gatehouse.Prison.People.Workers.Actions;

public class AssignRandomInfirmaryIdleSlot() : AssignRandomIdleSlot(ZoneType.Infirmary);

public sealed class DoctorGoToIdleSlot : AssignRandomInfirmaryIdleSlot
{
    protected override void Act(WorkerController person, StateMachine machine)
    {
        base.Act(person, machine);
        // Without a slot, or with one that has no view, he isn't sent anywhere.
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
        // If the patient's slot has no DependencySlot, the patient's own slot is used instead.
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

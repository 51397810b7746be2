using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

public sealed class ReturnToIdleAnimation : PeopleAction<WorkerController>
{
    protected override void Act(WorkerController person, StateMachine machine) => person.View!.SetIdle();
}

public sealed class SetAsProcessing : PeopleAction<WorkerController>
{
    [Field]
    public Parameter<bool> Active { get; init; }

    public override bool Finishes => false;

    protected override void Act(WorkerController person, StateMachine machine) => person.IsProcessing = Active.In(machine);
}

public sealed class IsProcessing : PeopleCondition<WorkerController>
{
    protected override bool IsTrue(WorkerController person, StateMachine machine) => person.IsProcessing;
}

/// <summary>Takes a free slot in the first zone of its kind, and not the last one again while there is another.</summary>
public sealed class SearchFreeSlotInZone : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly Chance _chance = null!;

    [Field]
    public SlotType SlotType { get; init; }

    [Field]
    public ZoneType ZoneType { get; init; }

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (person.Slots.Slot is not null || _zones.FindFirstByZoneType(ZoneType) is not { } zone)
        {
            return;
        }

        bool IsWanted(SlotController slot) => slot.IsFree && slot.Type == SlotType && slot.OwnerZone.Id != person.Slots.LastSlotId;
        var places = zone.Slots.FindSlots(IsWanted) is { Count: > 0 } own ? own : zone.GetSlotsInChildren(IsWanted);
        if (_chance.Pick(places) is { } place)
        {
            person.Slots.AssignSlot(place);
            if (places.Count == 1)
            {
                person.Slots.ResetLastSlot();
            }
        }
    }
}

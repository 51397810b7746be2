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

/// <summary>Whoever has no slot yet takes one of those that are left to him.</summary>
public abstract class SearchFreeSlot : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly Chance _chance = null!;

    [Field]
    public SlotType SlotType { get; init; }

    protected abstract ZoneType Room { get; }

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (person.Slots.Slot is not null || _zones.FindFirstByZoneType(Room) is not { } room)
        {
            return;
        }

        var places = FindPlaces(room, slot => slot.IsFree && slot.Type == SlotType, person.Slots.LastSlotId);
        if (_chance.Pick(places) is { } place)
        {
            person.Slots.AssignSlot(place);
            if (places.Count == 1)
            {
                person.Slots.ResetLastSlot();
            }
        }
    }

    /// <summary>All that he may choose from. The zone of his last slot is told by its id.</summary>
    protected abstract IReadOnlyList<SlotController> FindPlaces(ZoneController room, Func<SlotController, bool> isFree, string lastZone);

    /// <summary>Those of its furniture only when the room has none itself.</summary>
    protected static IReadOnlyList<SlotController> FindNearest(ZoneController room, Func<SlotController, bool> isWanted) =>
        room.Slots.FindSlots(isWanted) is { Count: > 0 } own ? own : room.GetSlotsInChildren(isWanted);
}

/// <summary>Takes a free slot in the first zone of its kind, and not the last one again while there is another.</summary>
public sealed class SearchFreeSlotInZone : SearchFreeSlot
{
    [Field]
    public ZoneType ZoneType { get; init; }

    protected override ZoneType Room => ZoneType;

    protected override IReadOnlyList<SlotController> FindPlaces(ZoneController room, Func<SlotController, bool> isFree, string lastZone) =>
        FindNearest(room, slot => isFree(slot) && slot.OwnerZone.Id != lastZone);
}

/// <summary>Takes a slot of a room at random, wherever he is.</summary>
public abstract class AssignRandomIdleSlot(ZoneType room) : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (_zones.FindFirstByZoneType(room)?.Slots.GetRandomSlot(static slot => slot is { IsFree: true, Type: SlotType.Idle }) is { } place)
        {
            person.Slots.AssignSlot(place);
        }
    }
}

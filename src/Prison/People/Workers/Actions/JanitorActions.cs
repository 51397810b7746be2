/*
 * Conditions and actions that a janitor's state machine runs for washing clothes, delivering them
 * and sweeping. The steps hand data on through the person: AssignBathroomToDeliver leaves a target
 * zone in his Area, and AssignClosestGarbageSlot leaves a slot in his Slots.
 * StartCleanGarbageProcess and CleanGarbage read that slot again, so sweeping works only if the
 * slot was assigned before and is still held. Where a zone, slot or delivery is missing, a
 * condition is false and an action leaves him as he was.
 */
using System.Numerics;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Garbage;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

public sealed class IsLaundryBuilt : PeopleCondition<WorkerController>
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    protected override bool IsTrue(WorkerController person, StateMachine machine) => _clothes.LaundryZone is { IsBuilt: true };
}

/// <summary>A janitor, he himself included, is at work.</summary>
public sealed class IsAnyWasherWorking : PeopleCondition<WorkerController>
{
    protected override bool IsTrue(WorkerController person, StateMachine machine) =>
        person.People.PeopleInScene.Any(static other => other is { Model.Type: PeopleType.Janitor, Job.IsUsingJob: true });
}

/// <summary>Takes a free slot of the laundry, else one of its machines.</summary>
public sealed class SearchFreeLaundrySlot : SearchFreeSlot
{
    protected override ZoneType Room => ZoneType.Laundry;

    /// <summary>
    /// Passes over lastZone, unlike SearchFreeSlotInZone, so he may go back to the machine he has
    /// just used. FindNearest looks at the machines only when the laundry itself has no slot that
    /// passes isFree.
    /// </summary>
    protected override IReadOnlyList<SlotController> FindPlaces(ZoneController room, Func<SlotController, bool> isFree, string lastZone) =>
        FindNearest(room, isFree);
}

/// <summary>Walks to a janitor's slot of the laundry, and takes none.</summary>
public sealed class GoToRandomJanitorSlot : ArriveAt<WorkerController>
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    /// <summary>
    /// Only the type is tested, so an occupied slot will do as well: he just walks to its position.
    /// No laundry, no such slot or no view gives null.
    /// </summary>
    protected override Vector3? FindPlace(WorkerController person) =>
        _clothes.LaundryZone?.Slots.GetRandomSlot(static slot => slot.Type == SlotType.Janitor)?.View?.Position;
}

/// <summary>
/// Unlike SearchFreeSlot, the base class doesn't ask whether he has a slot already; it assigns a
/// free Idle one whenever it finds one.
/// </summary>
public sealed class AssignRandomIdleSlotInMaintenance() : AssignRandomIdleSlot(ZoneType.Maintenance);

public sealed class CanProduceMoreClothes : PeopleCondition<WorkerController>
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    /// <summary>
    /// There must be room for at least one more piece in the laundry's stock. A full stock, a
    /// missing one or no laundry all give false.
    /// </summary>
    protected override bool IsTrue(WorkerController person, StateMachine machine) =>
        _clothes.LaundryZone?.Consumable.ConsumableController is { FreeQuantity: > 0 };
}

public sealed class IsEveryBathroomServed : PeopleCondition<WorkerController>
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    protected override bool IsTrue(WorkerController person, StateMachine machine) => _clothes.IsDeliveryServiceCompleted;
}

/// <summary>Makes the bathroom that lacks most clothes his target zone, and gives the clothes on his cart the colour of its prisoners.</summary>
public sealed class AssignBathroomToDeliver : PeopleAction<WorkerController>
{
    [Inject]
    private readonly ClothesService _clothes = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        // With no delivery due he keeps the target zone and the clothes colour that he had.
        if (_clothes.GetNextDelivery() is { } bathroom)
        {
            person.Area.AssignTargetZone(bathroom.Id);
            person.Consumable.View?.LinkedView?.SetClothesType(bathroom.DangerType);
        }
    }
}

/// <summary>There is dirt that nobody else is about to sweep.</summary>
public sealed class IsAnyGarbagePointActive : PeopleCondition<WorkerController>
{
    [Inject]
    private readonly GarbageSystem _garbage = null!;

    /// <summary>
    /// Asks for the same points as AssignClosestGarbageSlot, but only whether there is a first one.
    /// </summary>
    protected override bool IsTrue(WorkerController person, StateMachine machine) => _garbage.FindPointsToClean().Any();
}

public sealed class AssignClosestGarbageSlot : PeopleAction<WorkerController>
{
    [Inject]
    private readonly GarbageSystem _garbage = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        // Squared distances give the same order as real ones and spare the root: 3 and 4 metres
        // compare as 9 and 16. The slot and the janitor must both have a view here.
        if (_garbage.FindPointsToClean().MinBy(point => Vector3.DistanceSquared(point.Slot.View!.Position, person.View!.Position)) is { } closest)
        {
            person.Slots.AssignSlot(closest.Slot);
        }
    }
}

/// <summary>Sweeps, the faster the better the maintenance room is equipped.</summary>
public sealed class StartCleanGarbageProcess : PeopleAction<WorkerController>
{
    [Inject]
    private readonly GarbageSystem _garbage = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (person.Slots.Slot is { } slot)
        {
            var longest = _garbage.CleaningDuration;
            // Without a maintenance room the change is 0, and sweeping takes the full
            // CleaningDuration.
            var reduction = _zones.FindFirstByZoneType(ZoneType.Maintenance)?.Stats.TotalUsageDuration ?? 0f;
            // The room's value is added, so it has to be negative to save time. With a longest
            // time of 10, a value of -3 gives 7, -12 stops at 0, and +2 is cut back to 10.
            person.Job.Use(slot.OwnerZone, [], Math.Clamp(longest + reduction, 0f, longest));
        }
    }
}

public sealed class CleanGarbage : PeopleAction<WorkerController>
{
    [Inject]
    private readonly GarbageSystem _garbage = null!;

    protected override void Act(WorkerController person, StateMachine machine)
    {
        if (person.Slots.Slot is { } slot)
        {
            // The dirt is looked up by the slot he holds; if there is none at that slot, nothing
            // happens.
            _garbage.Find(slot)?.CleanGarbage();
        }
    }
}

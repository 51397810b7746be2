/*
 * Lets people walk to a room's line, face it, join it and go on to a free slot inside.
 * RoomQueueAction finds the first room of the type given to its constructor, and small sealed
 * classes bind the general steps to Reception or Infirmary. Other steps work with the target zone
 * stored on the prisoner instead, so that zone must have been assigned earlier. A missing room or
 * line mostly means that a step does nothing, while the conditions turn it into a definite answer.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

/// <summary>Something to be done at the line of the first room of a kind.</summary>
public abstract class RoomQueueAction<T>(ZoneType room) : PeopleAction<T>
    where T : PeopleController
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// Looked up at each access, not kept, so a step works with the room as it is at that moment.
    /// Null if there is no such room.
    /// </summary>
    protected ZoneController? Room => _zones.FindFirstByZoneType(room);

    protected QueueController? Queue => Room?.Queue;
}

/// <summary>
/// Works on PeopleController rather than prisoners, because guards take this walk as well.
/// </summary>
public abstract class GoToQueue(ZoneType room) : RoomQueueAction<PeopleController>(room)
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (Queue is { } queue)
        {
            person.Navigation.MoveTo(queue.GetEntryPosition());
        }
    }
}

public abstract class LookAtQueue(ZoneType room) : RoomQueueAction<PrisonerController>(room)
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (Queue is { } queue)
        {
            // Teleporting him to where he already stands changes only his rotation, so he turns to
            // the line without a step.
            person.Navigation.Teleport(person.View!.Position, queue.GetEntryRotation());
        }
    }
}

public abstract class EnterQueue(ZoneType room) : RoomQueueAction<PrisonerController>(room)
{
    public override IEnumerable<string> SentEvents => ["QUEUE_CANCELED"];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (Queue is { } queue)
        {
            person.Queue.Enqueue(queue);
        }
    }
}

/// <summary>Takes a free slot in the room, else one at a piece of its furniture, and walks there.</summary>
public abstract class GoToFreeSlot(ZoneType room) : RoomQueueAction<PrisonerController>(room)
{
    [Inject]
    private readonly Chance _chance = null!;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // The room must have a line, although the line itself is not used below. Without one no
        // slot is taken.
        if (Room is not { Queue: not null } zone)
        {
            return;
        }

        // The room's own slots go first. Only if none is valid is a child picked among those that
        // have a valid slot: with three beds of which two are free, the pick is between those two.
        // With none, owner is null and nothing happens.
        var owner = zone.Slots.HasSlot(IsValid) ? zone : _chance.Pick(zone.Hierarchy.Find(child => child.Slots.HasSlot(IsValid)));
        if (owner?.Slots.GetRandomSlot(IsValid) is { } slot)
        {
            Log.Info($"#Slot# Going to slot {slot.Id} of type {slot.Type}");
            person.Slots.AssignSlot(slot);
            // The slot must have a view here, as its position is read unchecked.
            person.Navigation.MoveTo(slot.View!.Position);
        }
    }

    /// <summary>
    /// Used both for choosing the owner and for drawing its slot, so an owner that passes has a
    /// slot to draw.
    /// </summary>
    private static bool IsValid(SlotController slot) => slot is { IsFree: true, Type: SlotType.Prisoner };
}

/// <summary>Walks to the head of the line at his target zone.</summary>
public sealed class GoToFirstQueuePosition : ArriveAt<PrisonerController>
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// Position 0 is the head of the line. Without a target zone or a line there, the place is
    /// null.
    /// </summary>
    protected override Vector3? FindPlace(PrisonerController person) => _zones.Find(person.Area.TargetZoneId)?.Queue?.GetPosition(0);
}

public sealed class GoToReception() : GoToQueue(ZoneType.Reception);

public sealed class LookAtReceptionEntryQueue() : LookAtQueue(ZoneType.Reception);

public sealed class EnterReceptionQueue() : EnterQueue(ZoneType.Reception);

public sealed class GoToReceptionFreeSlot() : GoToFreeSlot(ZoneType.Reception);

/// <summary>A guard who leads somebody there gives up when that one is gone.</summary>
public sealed class GoToInfirmary() : GoToQueue(ZoneType.Infirmary)
{
    public override IEnumerable<string> SentEvents => ["CANCEL_NEED_GUARD"];

    protected override void Act(PeopleController person, StateMachine machine)
    {
        // Applies to guards without a Generic target. A guard who still has one, and anybody who
        // is not a guard, walks to the line as usual.
        if (person.Model.Type == PeopleType.Guard && person.Interaction.Target(InteractionType.Generic) is null)
        {
            person.SendEvent("CANCEL_NEED_GUARD");
        }
        else
        {
            base.Act(person, machine);
        }
    }
}

public sealed class LookAtInfirmaryEntryQueue() : LookAtQueue(ZoneType.Infirmary);

public sealed class EnterInfirmaryQueue() : EnterQueue(ZoneType.Infirmary);

public sealed class GoToInfirmaryFreeSlot() : GoToFreeSlot(ZoneType.Infirmary)
{
    /// <summary>
    /// The end of this action is not reported by itself after the slot has been chosen, unlike in
    /// GoToReceptionFreeSlot, which keeps the inherited value.
    /// </summary>
    public override bool Finishes => false;
}

public sealed class CanGoToInfirmary : PrisonerCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// An infirmary without a line fails the pattern, so the answer is false. Whether the line is
    /// open plays no part.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _zones.FindFirstByZoneType(ZoneType.Infirmary) is { IsBuilt: true, Queue.IsFull: false };
}

public sealed class EnterQueueOfAssignedArea : PrisonerAction
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    public override IEnumerable<string> SentEvents => ["QUEUE_CANCELED"];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // A closed line is not joined and no event is sent here, so he simply stays out of it.
        if (_zones.Find(person.Area.TargetZoneId)?.Queue is { IsOpen: true } queue)
        {
            person.Queue.Enqueue(queue);
        }
    }
}

/// <summary>A line that is closed for now is not full: it is worth waiting for.</summary>
public sealed class IsAssignedQueueAreaFull : PrisonerCondition
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// No zone or no line gives true, a closed line false even when it is full, and an open line
    /// its own IsFull.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        _zones.Find(person.Area.TargetZoneId)?.Queue is not { } queue || (queue.IsOpen && queue.IsFull);
}

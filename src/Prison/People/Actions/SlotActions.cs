/*
 * Lets people find, enter, use and leave slots, one step per action, as their state machines
 * direct. The steps are linked by person.Slots.Slot: the search fills it from the person's target
 * zone, and the steps that need a slot do nothing while it is null. A search without result is
 * therefore silent, and a machine has to branch on it with HasSlotAssigned. The waiting actions
 * stay in their state and poll the slot on update, while the others do their work on entry.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Actions;

/// <summary>Takes a slot at random in his target zone or right inside it, but none where he was last.</summary>
public sealed class SearchRandomSlotOfAsignedArea : PeopleAction
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly Chance _chance = null!;

    /// <summary>
    /// Switches on the test for free slots. The three NeedToCheck flags work alike: with a flag
    /// off, its test lets every slot pass, and the type or zone type set beside it has no effect.
    /// </summary>
    [Field]
    public Parameter<bool> NeedToCheckFree { get; init; }

    [Field]
    public Parameter<bool> NeedToCheckSlotType { get; init; }

    [Field]
    public SlotType SlotType { get; init; }

    [Field]
    public Parameter<bool> NeedToCheckOwnerType { get; init; }

    [Field]
    public ZoneType OwnerZoneType { get; init; }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        var (free, typed, owned) = (NeedToCheckFree.In(machine), NeedToCheckSlotType.In(machine), NeedToCheckOwnerType.In(machine));
        // LastSlotId is compared with the id of the zone that owns the slot, so it rules out every
        // slot of that zone and not just one place.
        var places = _zones.Find(person.Area.TargetZoneId)?.GetSlotsInChildren(slot =>
            (!free || slot.IsFree) && (!typed || slot.Type == SlotType)
            && (!owned || slot.OwnerZone.ZoneType == OwnerZoneType) && slot.OwnerZone.Id != person.Slots.LastSlotId);
        // An unknown target zone gives null, which counts as an empty list. When no place comes
        // out, AssignSlot is not called and person.Slots stays as it was.
        if (_chance.Pick(places ?? []) is { } place)
        {
            person.Slots.AssignSlot(place);
        }
    }
}

public sealed class HasSlotAssigned : PeopleCondition
{
    protected override bool IsTrue(PeopleController person, StateMachine machine) => person.Slots.Slot is not null;
}

public sealed class PeopleReachSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (person.Slots.Slot is { View: { } place } slot)
        {
            // He is teleported to where he already stands, so this turns him to face as the place
            // does without moving him.
            person.Navigation.Teleport(person.View!.Position, place.Rotation);
            slot.OnPersonReachesSlot();
        }
    }
}

/// <summary>Gets onto the very spot, such as the upper bunk, and does what is done there.</summary>
public sealed class UseAssignedSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        // A slot without a view has no spot to go to, so he stays where he is and no movement is
        // played.
        if (person.Slots.Slot?.View is not { } place)
        {
            return;
        }

        person.Navigation.Teleport(place.Spot.WorldPosition, place.Spot.WorldRotation);
        if (place.AnimationName is { } animation)
        {
            person.View!.PlayAnimation(animation);
        }
    }
}

/// <summary>Gets down again from a spot that nobody can walk to. Whoever is still on his way there stays where he is.</summary>
public sealed class ExitCurrentSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        // RemotePoint marks the spots that have to be climbed down from. For other places, or
        // before he is in the slot, nothing is moved and his animation goes on.
        if (person.Slots.Slot is { IsPersonInSlot: true, View: { RemotePoint: not null } place })
        {
            person.View!.SetIdle();
            person.Navigation.Teleport(place.Position, place.Rotation);
        }
    }
}

public sealed class PeopleLeaveSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Slots.Slot?.OnPersonLeavesSlot();
}

public sealed class FreeCurrentSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Slots.FreeSlot();
}

public sealed class ResetLastSlot : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Slots.ResetLastSlot();
}

public sealed class FreeCurrentArea : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Area.UnassignTargetZone();
}

/// <summary>Waits at his slot until everybody is there whom he needs, or until one of them has gone.</summary>
public abstract class WaitForSlot : PeopleAction
{
    [Field]
    public string OnUsableEvent { get; init; } = "";

    /// <summary>
    /// Keeps OnEnter from finishing the action at once, so that OnUpdate can decide when the wait
    /// is over.
    /// </summary>
    public override bool Finishes => false;

    public override IEnumerable<string> SentEvents => [OnUsableEvent];

    protected abstract bool WaitsForUse { get; }

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        // Without a slot the wait goes on. With WaitsForUse false, a slot that can't be used at
        // the first update ends the wait right there, even if it was never usable before.
        if (PersonOf(machine).Slots.Slot is { } slot && slot.CanStartUsing == WaitsForUse)
        {
            Finish(machine);
            // The event is optional: left empty, the action finishes without sending one.
            if (OnUsableEvent.Length > 0)
            {
                machine.SendEvent(OnUsableEvent);
            }
        }
    }

    protected override void Act(PeopleController person, StateMachine machine)
    {
    }
}

public sealed class WaitForSlotToBeUsable : WaitForSlot
{
    protected override bool WaitsForUse => true;
}

public sealed class WaitForSlotToBeReleased : WaitForSlot
{
    protected override bool WaitsForUse => false;
}

/// <summary>Works at his slot, which changes nobody's necesities but takes its time.</summary>
public sealed class StartAssignedSlotTimeProcess : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (person.Slots.Slot is { } slot)
        {
            // The empty list is what leaves his necessities alone; the zone that owns the slot is
            // passed as the place of work.
            person.Job.Use(slot.OwnerZone, []);
        }
    }
}

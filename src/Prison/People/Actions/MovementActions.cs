/*
 * Gives state machines the actions that move people about: to a place, to another person, or after
 * one. Most look up a goal once in Act and hand it to the person's Navigation, which does the
 * walking. The two bases differ when no goal is found: ArriveAt sends the event of arrival itself,
 * GoToPlace does nothing. FollowTarget alone keeps working in OnUpdate, where it compares
 * distances and reports by event.
 */
using System.Numerics;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Actions;

public sealed class CancelPath : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Navigation.StopMoving();
}

/// <summary>Walks to a place, and has arrived already when there is none.</summary>
public abstract class ArriveAt<T> : PeopleAction<T>
    where T : PeopleController
{
    public override IEnumerable<string> SentEvents => [PeopleNavigationSubController.Completed];

    protected sealed override void Act(T person, StateMachine machine)
    {
        // A null place sends the same event as a finished walk, so a state that waits for arrival
        // isn't stuck.
        if (FindPlace(person) is { } place)
        {
            person.Navigation.MoveTo(place);
        }
        else
        {
            person.SendEvent(PeopleNavigationSubController.Completed);
        }
    }

    protected abstract Vector3? FindPlace(T person);
}

/// <summary>
/// Somebody without a slot, or whose slot has no view, counts as having arrived.
/// </summary>
public sealed class GoToAssignedSlot : ArriveAt<PeopleController>
{
    protected override Vector3? FindPlace(PeopleController person) => person.Slots.Slot?.View?.Position;
}

/// <summary>Goes to a place of the prison. Where there is none, he stays.</summary>
public abstract class GoToPlace : PeopleAction
{
    protected sealed override void Act(PeopleController person, StateMachine machine)
    {
        if (FindPlace(person) is { } place)
        {
            person.Navigation.MoveTo(place.WorldPosition);
        }
    }

    protected abstract SceneObject? FindPlace(PeopleController person);
}

public sealed class GoToAssignedEntryArea : GoToPlace
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// Null, and so no walk, if the zone isn't found or has no view.
    /// </summary>
    protected override SceneObject? FindPlace(PeopleController person) => _zones.Find(person.Area.TargetZoneId)?.View?.EntryPoint;
}

public sealed class GoToAssignedStockArea : GoToPlace
{
    [Inject]
    private readonly ZonesSystem _zones = null!;

    /// <summary>
    /// Leads to the object of the zone's consumable, not to its entry; a zone without such a
    /// controller gives no goal.
    /// </summary>
    protected override SceneObject? FindPlace(PeopleController person) =>
        _zones.Find(person.Area.TargetZoneId)?.Consumable.ConsumableController?.View.Object;
}

public sealed class GoToExit : GoToPlace
{
    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    protected override SceneObject? FindPlace(PeopleController person) => _levels.LoadedPrisonLevel?.View?.ExitPoint;
}

public sealed class GoOutsidePrison : GoToPlace
{
    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    protected override SceneObject? FindPlace(PeopleController person) => _levels.LoadedPrisonLevel?.View?.DespawnPoint;
}

/// <summary>Goes up to somebody and stops one step before him.</summary>
public sealed class GoToTargetPeople : PeopleAction
{
    [Field]
    public InteractionType InteractionType { get; init; }

    public override bool Finishes => false;

    protected override void Act(PeopleController person, StateMachine machine)
    {
        // Without a visible target there is neither a walk nor an event, only a line in the log.
        if (person.Interaction.Target(InteractionType)?.View is not { } target)
        {
            Log.Info($"#Interaction# Person {person.Id} has nobody to go to as {InteractionType}");
            return;
        }

        // From 0 towards a target at 5 on one axis, the step has length one and the goal is 4. If
        // both stand on the same point there is no direction to normalise, so the target's own
        // forward is used and the goal lies one step behind him.
        var way = target.Position - person.View!.Position;
        person.Navigation.MoveTo(target.Position - (way.LengthSquared() > 0f ? Vector3.Normalize(way) : target.Object.Forward));
    }
}

public sealed class LookAtTargetPeople : PeopleAction
{
    [Field]
    public InteractionType InteractionType { get; init; }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (person.Interaction.Target(InteractionType)?.View is { } target)
        {
            person.Navigation.LookTowards(target.Position - person.View!.Position);
        }
    }
}

/// <summary>Runs after somebody until he has him.</summary>
public sealed class FollowTarget : PeopleAction
{
    private const string AttackCancelled = "ATTACK_CANCELLED";

    [Field]
    public Parameter<float> MinDistanceToCatch { get; init; } = 3f;

    /// <summary>How far the other may get away from where he was last seen.</summary>
    [Field]
    public Parameter<float> DistanceToRecalculatePath { get; init; } = 2.5f;

    [Field]
    public InteractionType InteractionType { get; init; }

    [Field]
    public string OnTargetReachedEvent { get; init; } = "";

    public override bool Finishes => false;

    /// <summary>
    /// Only the hunt for a victim can be called off in OnUpdate, so only then is the second event
    /// declared.
    /// </summary>
    public override IEnumerable<string> SentEvents =>
        InteractionType == InteractionType.Victim ? [OnTargetReachedEvent, AttackCancelled] : [OnTargetReachedEvent];

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        var person = PersonOf(machine);
        // With no target, or none in view, the update passes without an event and tries again next
        // time.
        if (person.Interaction.Target(InteractionType) is not { View: { } view } target)
        {
            return;
        }

        // Reach is tested first: a victim at exactly the catching distance is caught, even if he
        // may no longer be attacked.
        if (Vector3.Distance(person.View!.Position, view.Position) <= MinDistanceToCatch.In(machine))
        {
            person.SendEvent(OnTargetReachedEvent);
        }
        else if (InteractionType == InteractionType.Victim && !target.CanBeAttacked(person.Id))
        {
            person.SendEvent(AttackCancelled);
        }
        else if (person.Navigation.Pursued is not { } seen || Vector3.Distance(seen, view.Position) > DistanceToRecalculatePath.In(machine))
        {
            person.Navigation.Pursue(view.Position);
        }
    }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        // Forgets the place from an earlier pursuit. Otherwise a target still near it would seem
        // to be pursued already, and the first update would start no path.
        person.Navigation.Pursued = null;
        person.View!.SetIdle();
    }
}

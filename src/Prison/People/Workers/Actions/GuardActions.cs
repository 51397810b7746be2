/*
 * Gives a guard's state machine its steps for escorting and for patrols. The first group finds a
 * place from his prisoner: behind him, at his cell, beside his slot or in isolation. The second
 * starts a route, moves from node to node, plays the animations there and stops. A patrol's
 * progress, with the time spent at a node, lives in person.Patrol, so these steps share it and
 * depend on the machine to run them in order.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.People.Workers.Guards;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Actions;

/// <summary>Steps up behind the prisoner.</summary>
public sealed class GuardGoToPrisoner : ArriveAt<GuardController>
{
    protected override Vector3? FindPlace(GuardController person)
    {
        if (person.Prisoner?.View is { } prisoner)
        {
            // Subtracting Forward gives the point at his back: for a prisoner at (2, 0, 5) who
            // faces (0, 0, 1), it is (2, 0, 4).
            return prisoner.Position - prisoner.Object.Forward;
        }

        var id = person.Interaction.TargetId(InteractionType.Generic);
        Log.Info($"Guard couldn't find prisoner with id = {id} so cancel guard go to prisoner.");
        return null;
    }
}

public sealed class GuardGoToPrisonerCell : ArriveAt<GuardController>
{
    protected override Vector3? FindPlace(GuardController person) => person.Prisoner?.Cell?.View?.EntryPoint?.WorldPosition;
}

/// <summary>Goes to the slot beside the prisoner's.</summary>
public sealed class GuardGoToSlot : PeopleAction<GuardController>
{
    protected override void Act(GuardController person, StateMachine machine)
    {
        // Without a DependencySlot the guard stays where he is; unlike GoToPrisonerSlot, this
        // doesn't fall back on the prisoner's own slot.
        if (person.Prisoner?.Slots.Slot?.DependencySlot is { View: { } place } slot)
        {
            person.Slots.AssignSlot(slot);
            person.Navigation.MoveTo(place.Position);
        }
    }
}

public sealed class GoToTargetPrisonerIsolationCell : PeopleAction<GuardController>
{
    [Inject]
    private readonly SectorService _sectors = null!;

    public override IEnumerable<string> SentEvents => ["CANCEL_NEED_GUARD"];

    protected override void Act(GuardController person, StateMachine machine)
    {
        if (person.Prisoner is not { } prisoner)
        {
            person.SendEvent("CANCEL_NEED_GUARD");
        }
        else if ((prisoner.Slots.Slot ?? _sectors.FindIsolationSlot(prisoner.Danger))?.View is { } cell)
        {
            // The slot that the prisoner already has comes first; one is looked up by his danger
            // only if he has none.
            person.Navigation.MoveTo(cell.Position);
        }
    }
}

/// <summary>Waits for a route, and sets off.</summary>
public sealed class GuardSelectRandomPatrolRoute : PeopleAction<GuardController>
{
    protected override bool FinishesAtOnce => false;

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        // Tried again at each update until a route can be started, which is why Act has nothing to
        // do.
        if (PersonOf(machine).Patrol.TryStartPatrolling())
        {
            Finish(machine);
        }
    }

    protected override void Act(GuardController person, StateMachine machine)
    {
    }
}

public sealed class GuardMoveToNextNodeInPatrolRoute : PeopleAction<GuardController>
{
    protected override void Act(GuardController person, StateMachine machine) => person.Patrol.MoveToNextNode();
}

public sealed class GuardHasFinishedPatrolRoute : PeopleCondition<GuardController>
{
    protected override bool IsTrue(GuardController person, StateMachine machine) => person.Patrol.HasFinished;
}

public sealed class GuardStopPatrollingRoute : PeopleAction<GuardController>
{
    protected override void Act(GuardController person, StateMachine machine) => person.Patrol.StopPatrolling();
}

public sealed class GuardHasToPlayRouteNodeAnimation : PeopleCondition<GuardController>
{
    protected override bool IsTrue(GuardController person, StateMachine machine) => person.Patrol.Node is { AnimationName.Length: > 0 };
}

public sealed class GuardPlayPatrolNodeAnimation : PeopleAction<GuardController>
{
    [Inject]
    private readonly Chance _chance = null!;

    protected override bool FinishesAtOnce => false;

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        var guard = PersonOf(machine);
        // Adds the time and tests the sum at once: with a duration of 2 and updates of 0.5
        // seconds, the fourth one finishes. Without a node the limit is 0, so the first update
        // does.
        if ((guard.Patrol.TimeAtNode += seconds) >= (guard.Patrol.Node?.AnimationDuration ?? 0f))
        {
            guard.View!.SetIdle();
            Finish(machine);
        }
    }

    protected override void Act(GuardController person, StateMachine machine)
    {
        // The time is kept in Patrol between nodes, so without this the last node's seconds would
        // shorten this stay.
        person.Patrol.TimeAtNode = 0f;
        if (person.Patrol.Node is { Rotation: { } rotation } node)
        {
            person.Navigation.Teleport(node.Position, rotation);
        }

        if (_chance.Pick(person.Patrol.Node?.AnimationName ?? []) is { } animation)
        {
            person.View!.PlayAnimation(animation);
        }
    }
}

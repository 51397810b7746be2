/*
 * Covers two ways of leaving the prison, along with the stress that a prisoner may show. The way
 * out through a wall runs over shared state: SearchScapePoint stores a slot in ScapeSlotSelected,
 * and GoToScapePoint, PlayScapeAnimation and GoToFreedom read it, so the search has to come first.
 * The regular way asks whether the sentence is finished and hands payment, reform and removal to
 * PrisonersSystem.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

public sealed class IsStressed : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.Necesities.IsAngry;
}

public sealed class IsStressFactorAggresive : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.Necesities.IsAngryFactorAgressive;
}

public sealed class PlayStressFactorAnimation : PrisonerAction
{
    /// <summary>
    /// Hunger and Health lead to "stress_death", and any other factor to "stress_violent". The
    /// prisoner must have a view by now, as it is used unchecked.
    /// </summary>
    protected override void Act(PrisonerController person, StateMachine machine) =>
        person.View!.PlayAnimation(person.Necesities.AngryFactor is NecesityType.Hunger or NecesityType.Health ? "stress_death" : "stress_violent");
}

public sealed class StopStress : PrisonerAction
{
    /// <summary>
    /// The class makes no Finish call of its own: he is set to idle and left so.
    /// </summary>
    public override bool Finishes => false;

    protected override void Act(PrisonerController person, StateMachine machine) => person.View!.SetIdle();
}

public sealed class IsLastDay : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.HasFinishedSentence;
}

/// <summary>A prisoner leaves money when he goes home.</summary>
public sealed class SpawnRedeemMoney : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _prisoners.Receive(person, person.Model.Template.FinalMoney);
}

public sealed class ReformPrisoner : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _prisoners.ReformPrisoner(person, showAlert: true);
}

public sealed class DespawnPrisoner : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    protected override void Act(PrisonerController person, StateMachine machine) => _prisoners.Remove(person);
}

/// <summary>Chooses a hole in the wall of his sector.</summary>
public sealed class SearchScapePoint : PrisonerAction
{
    [Inject]
    private readonly SectorService _sectors = null!;

    [Inject]
    private readonly Chance _chance = null!;

    /// <summary>
    /// The choice overwrites the former one. If the pick yields nothing, ScapeSlotSelected becomes
    /// null and the walking and animation steps that follow do nothing.
    /// </summary>
    protected override void Act(PrisonerController person, StateMachine machine) =>
        person.ScapeSlotSelected = _chance.Pick(_sectors.FindScapeSlots(person.Danger));
}

public sealed class GoToScapePoint : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (person.ScapeSlotSelected?.Entry is { } entry)
        {
            person.Navigation.MoveTo(entry.Position);
        }
    }
}

public sealed class PlayScapeAnimation : PrisonerAction
{
    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (person.ScapeSlotSelected?.Entry is { } entry)
        {
            // He is put exactly on the spot, and turned with it, before the animation starts, so
            // that it plays in line with the hole. A slot without an animation name of its own
            // uses "scape".
            person.Navigation.Teleport(entry.Spot.WorldPosition, entry.Spot.WorldRotation);
            person.View!.PlayAnimation(entry.AnimationName ?? "scape");
        }
    }
}

public sealed class GoToFreedom : PrisonerAction
{
    /// <summary>
    /// Length of the walk away from the exit, measured along the direction the exit faces.
    /// </summary>
    [Field]
    public float MetersToFreedom { get; init; } = 15f;

    public override IEnumerable<string> SentEvents => [PeopleNavigationSubController.Completed];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        if (person.ScapeSlotSelected?.Exit is { } exit)
        {
            // He is moved to the outer side first, because the walk has to start there. With an
            // exit at (0, 0, 0) facing (0, 0, 1) and the default of 15, he walks to (0, 0, 15).
            person.Navigation.Teleport(exit.Position, exit.Rotation);
            person.Navigation.MoveTo(exit.Position + (exit.Object.Forward * MetersToFreedom));
        }
        else
        {
            // No walk starts here, so the event for a completed walk is sent by hand. Otherwise a
            // machine waiting for it would be stuck.
            person.SendEvent(PeopleNavigationSubController.Completed);
        }
    }
}

/*
 * Decides whether a prisoner turns violent and whom he attacks, then settles what the fight costs.
 * Chance answers the first questions, and SearchVictim links attacker and victim through their
 * Interaction targets and reports by event. ApplyFightNecesities turns its flags into a short job
 * and finishes when that job does. The remaining classes ask about his health or name an animation
 * to play.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Actions;
using Gatehouse.Prison.World.Jobs;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners.Actions;

public class ShouldGetViolent : PrisonerCondition
{
    [Inject]
    private readonly Chance _chance = null!;

    protected override bool IsTrue(PrisonerController person, StateMachine machine) => _chance.Happens(person.PrisonerModel.ViolenceFactor);
}

/// <summary>The same question under another name. Each asks chance anew.</summary>
public sealed class HasBeenSettedAsViolent : ShouldGetViolent;

/// <summary>He attacks somebody, rather than breaking things.</summary>
public sealed class IsViolenceAnAttack : PrisonerCondition
{
    [Inject]
    private readonly Chance _chance = null!;

    /// <summary>
    /// The odds come from his template, whereas ShouldGetViolent takes them from his own model.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => _chance.Happens(person.Model.Template.AgressiveProbability);
}

/// <summary>Chooses the nearest prisoner who can be attacked.</summary>
public sealed class SearchVictim : PrisonerAction
{
    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Field]
    public float RadiusOfSearch { get; init; } = 10f;

    /// <summary>
    /// Least distance to a victim, in the same unit as RadiusOfSearch. Anybody nearer is passed
    /// over.
    /// </summary>
    [Field]
    public float MinValueToAvoid { get; init; } = 0.8f;

    /// <summary>
    /// Name of the event sent once both targets are set. It is set in the field, so each use can
    /// name its own.
    /// </summary>
    [Field]
    public string VictimFound { get; init; } = "";

    [Field]
    public string VictimNotFound { get; init; } = "";

    public override IEnumerable<string> SentEvents => [VictimFound, VictimNotFound];

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        // The old victim is released first. He is reached through this prisoner's Victim target,
        // so freeing that one earlier would leave no way to him.
        person.Interaction.Target(InteractionType.Victim)?.Interaction.FreeTarget(InteractionType.Attacker);
        person.Interaction.FreeTarget(InteractionType.Victim);
        if (FindNearest(person) is not { } victim)
        {
            person.SendEvent(VictimNotFound);
            return;
        }

        Log.Info($"#Prisoner# prisoner {victim.Id} is going to be attacked. Can be attacked = {victim.CanBeAttacked(person.Id)}"
            + $" State = {victim.Fsm?.FsmEnabled}/{victim.State} Angry = {victim.Necesities.IsAngry}");
        person.Interaction.AssignTarget(InteractionType.Victim, victim.Id);
        // A victim who already has an attacker keeps that one, while this prisoner still has him
        // as his Victim.
        if (!victim.Interaction.HasTarget(InteractionType.Attacker))
        {
            victim.Interaction.AssignTarget(InteractionType.Attacker, person.Id);
        }

        // Sent last, so that whoever answers the event finds the targets in place.
        person.SendEvent(VictimFound);
    }

    private PrisonerController? FindNearest(PrisonerController attacker)
    {
        // Starting from the greatest float lets the first suitable prisoner within the radius win
        // until a nearer one turns up.
        var (nearest, least) = ((PrisonerController?)null, float.MaxValue);
        foreach (var other in _prisoners.Prisoners)
        {
            // He cannot attack himself, and without a view the other has no position to measure.
            if (other == attacker || other.View is null)
            {
                continue;
            }

            var distance = Vector3.Distance(attacker.View!.Position, other.View.Position);
            // With the default limits and others at 0.5, 7, 3 and 12, the first is too near and
            // the last too far, 7 is taken and then replaced by 3. At equal distance the earlier
            // one stays. CanBeAttacked is asked last, only for those who would win.
            if (distance >= MinValueToAvoid && distance <= RadiusOfSearch && distance < least && other.CanBeAttacked(attacker.Id))
            {
                (nearest, least) = (other, distance);
            }
        }

        return nearest;
    }
}

/// <summary>What a fight costs a prisoner: his feeling of safety if nobody stopped it, his health if he came off badly.</summary>
public sealed class ApplyFightNecesities : PrisonerAction
{
    [Inject]
    private readonly JobsSystem _jobs = null!;

    /// <summary>Seconds in which one sees it.</summary>
    [Field]
    public float AnimationTime { get; init; } = 0.5f;

    [Field]
    public bool HasBeenStopped { get; init; }

    [Field]
    public bool HasLostMoreThanHalfHealth { get; init; }

    /// <summary>
    /// The action stays open until the callback from FinishLater is called, which both paths
    /// through Act see to.
    /// </summary>
    protected override bool FinishesAtOnce => false;

    protected override void Act(PrisonerController person, StateMachine machine)
    {
        var (template, finish) = (person.Model.Template, FinishLater(machine));
        // The two costs are independent. With both flags false only Security is lost, with both
        // true only Health, and a stopped fight without great loss costs nothing.
        IJobEffect[] costs =
        [
            .. HasBeenStopped ? [] : Lose(NecesityType.Security, template.SecurityFightPenalty),
            .. HasLostMoreThanHalfHealth ? Lose(NecesityType.Health, template.HealthFightPenalty) : [],
        ];
        if (costs.Length == 0)
        {
            // With no costs there is no job whose end could finish the action, so it is finished
            // here.
            finish();
            return;
        }

        var job = _jobs.Create(AnimationTime, costs);
        // Subscribed before the job starts, so that its end cannot be missed.
        job.Finished += _ => finish();
        person.Job.Start(job);

        // Penalties are given as positive amounts and negated here: 20 becomes a change of -20.
        IJobEffect[] Lose(NecesityType type, int amount) => [new NecesityModifierJobEffect(person.Necesities, type, -amount)];
    }
}

public sealed class IsHealthLowerThanHalf : PrisonerCondition
{
    /// <summary>
    /// Dividing by 2f keeps the fraction: of 25 the half is 12.5, so 12 is lower and 13 is not.
    /// Exactly half is not lower.
    /// </summary>
    protected override bool IsTrue(PrisonerController person, StateMachine machine) =>
        person.Model.CurrentHealth < person.Model.Template.MaxHealth / 2f;
}

public sealed class IsHurt : PrisonerCondition
{
    protected override bool IsTrue(PrisonerController person, StateMachine machine) => person.Necesities.IsHurt;
}

public sealed class PlayDefenseAnimation : PlayPeopleAnimation
{
    protected override string AnimationName => "idle_defense";
}

public sealed class PlayFaintAnimation : PlayPeopleAnimation
{
    protected override string AnimationName => "faint";
}

/// <summary>
/// Only the animation name is set here; the class itself breaks nothing.
/// </summary>
public sealed class DestroyEverything : PlayPeopleAnimation
{
    protected override string AnimationName => "unhappy";
}

public sealed class PlayWheelchairAnimation : PlayPeopleAnimation
{
    protected override string AnimationName => "sit_wheelchair";
}

/*
 * Connects state machines to fights: one action starts a fight, one opens the moment for a blow,
 * one parts the fighters and others restore health or play the movement. Whom they concern comes
 * from the person's interaction targets, Victim for an attacker and Generic for a guard. The blows
 * themselves are struck by FightController on its ticks.
 */
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.People.Actions;

namespace Gatehouse.Prison.People.Fights;

public sealed class StartFight : PeopleAction
{
    [Inject]
    private readonly FightsSystem _fights = null!;

    [Field]
    public Parameter<bool> CanVictimDefend { get; init; }

    protected override void Act(PeopleController person, StateMachine machine)
    {
        if (person.Interaction.Target(InteractionType.Victim) is { } victim)
        {
            // CanVictimDefend matters only for a new fight. If the victim is already in one, the
            // attacker joins it and the victim's setting stays.
            _fights.StartFight(person, victim, CanVictimDefend.In(machine));
        }
    }
}

/// <summary>His fist is where it hits.</summary>
public sealed class SetAttackAnimationReady : PeopleAction
{
    [Field]
    public Parameter<bool> AttackFrameReady { get; init; }

    protected override void Act(PeopleController person, StateMachine machine) =>
        person.Fighter.AnimationAttackFrameReady = AttackFrameReady.In(machine);
}

public sealed class RestoreFightHealth : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine) => person.Model.RestoreHealth();
}

/// <summary>A guard parts his target and whoever fights with him.</summary>
public sealed class StopFight : PeopleAction
{
    protected override void Act(PeopleController person, StateMachine machine)
    {
        var target = person.Interaction.Target(InteractionType.Generic);
        if (target?.Fighter.Fight is { } fight)
        {
            fight.StopFight();
        }
        else
        {
            // Without a fight, the target and his victim are told one by one. The victim is read
            // first, because the event sent to the target may change whom he is after.
            var victim = target?.Fighter.Victim;
            target?.Fighter.OnAttackStopped();
            victim?.OnAttackStopped();
        }
    }
}

public sealed class PlayStopFightAnimation : PlayPeopleAnimation
{
    protected override string AnimationName => "stop_fight";
}

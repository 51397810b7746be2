/*
 * Carries a fight's events to one person, as a log line, an animation and an event for his state
 * machine. FightController calls it and sets Fight, while the person's own actions set whether he
 * may strike. It also owns his health view, spawned at the first blow he takes and given back in
 * Dispose.
 */
using Gatehouse.Engine.Logging;

namespace Gatehouse.Prison.People.Fights;

/// <summary>What a person does in a fight, and what the fight does to him.</summary>
public sealed class PeopleFightSubController(PeopleController person)
{
    /// <summary>
    /// Sent alike to the winner, to the dead and to whoever is left alone, so a machine can't tell
    /// these apart by the event.
    /// </summary>
    private const string AttackFinished = "ATTACK_FINISHED";

    private FighterView? _view;

    /// <summary>None while he keeps the peace.</summary>
    public FightController? Fight { get; internal set; }

    public PeopleModel Model => person.Model;

    /// <summary>He strikes, rather than taking it.</summary>
    public bool AttackEnabled { get; set; }

    /// <summary>His fist is where it hits.</summary>
    public bool AnimationAttackFrameReady { get; set; }

    public bool CanAttack => AttackEnabled && AnimationAttackFrameReady;

    /// <summary>
    /// Looked up at each call, so a freed or changed target takes effect at the next tick.
    /// </summary>
    public PeopleFightSubController? Victim => person.Interaction.Target(InteractionType.Victim)?.Fighter;

    public void OnAttackStarted() => Tell("started a fight", "StartAttack");

    public void OnAttackPerformed()
    {
        Tell("performed an attack");
        // Without this he would strike again on every tick until his animation cleared the flag.
        AnimationAttackFrameReady = false;
    }

    public void OnAttackReceived(float damage)
    {
        Tell($"has received an attack of {damage} damage", "receive_damage");
        if (person.View is { } body)
        {
            // One view serves for all his blows. It is placed only when he is hit and doesn't
            // follow him in between.
            _view ??= person.People.FighterViews.Spawn();
            _view.Object.WorldPosition = body.OverHead;
            _view.Show(Model.CurrentHealth / Model.Template.MaxHealth);
        }
    }

    public void OnTargetDead() => Tell("has killed another inmate", "win_animation", AttackFinished);

    public void OnFighterDead()
    {
        _view?.Hide();
        Tell("has received an attack and now is dead", "Dead", AttackFinished);
    }

    public void OnAttackStopped()
    {
        _view?.Hide();
        Tell("stopped its attack", "attack_survived", "ATTACK_STOPPED");
    }

    internal void OnFightAbandoned()
    {
        _view?.Hide();
        person.SendEvent(AttackFinished);
    }

    internal void Dispose()
    {
        // Leaving lets the fight end for a lone opponent. Fight and _view are both null
        // afterwards, so a second call does nothing.
        Fight?.Leave(this);
        if (_view is not null)
        {
            person.People.FighterViews.Despawn(_view);
            _view = null;
        }
    }

    private void Tell(string what, string? animation = null, string? eventName = null)
    {
        Log.Info($"#PrisonerFight# Prisoner {person.Id} {what}");
        if (animation is not null)
        {
            person.View?.PlayAnimation(animation);
        }

        // The event comes last, since it may bring his machine into a state that plays its own
        // animation, which this one would then replace.
        if (eventName is not null)
        {
            person.SendEvent(eventName);
        }
    }
}

/*
 * Holds the fighters of one fight and settles their blows on each tick. It ends when somebody
 * dies, when it is stopped or when one fighter remains, and FightsSystem then drops it. Each
 * fighter's Fight points back here, and Finish clears that before anybody is told of the end.
 */
namespace Gatehouse.Prison.People.Fights;

/// <summary>One fight. Whoever attacks strikes his victim as fast as his movements allow.</summary>
public sealed class FightController
{
    private readonly List<PeopleFightSubController> _fighters = [];

    public bool IsFinished { get; private set; }

    public void Add(PeopleFightSubController fighter)
    {
        if (!_fighters.Contains(fighter))
        {
            // Leaving the old fight clears Fight, so it must come before the new one is set. It
            // may also end the old fight for an opponent left alone there.
            fighter.Fight?.Leave(fighter);
            fighter.Fight = this;
            _fighters.Add(fighter);
        }
    }

    /// <summary>A fighter is gone. Whoever remains alone has nobody to fight with.</summary>
    public void Leave(PeopleFightSubController fighter)
    {
        fighter.Fight = null;
        _fighters.Remove(fighter);
        if (_fighters is [var last] && !IsFinished)
        {
            Finish();
            last.OnFightAbandoned();
        }
    }

    public void StartFight()
    {
        foreach (var fighter in _fighters)
        {
            if (fighter.AttackEnabled)
            {
                fighter.OnAttackStarted();
            }
        }
    }

    /// <summary>Somebody parts the fighters.</summary>
    public void StopFight()
    {
        // A copy is walked, so that whatever the events set off can't change the list under the
        // loop.
        var fighters = _fighters.ToArray();
        Finish();
        foreach (var fighter in fighters)
        {
            fighter.OnAttackStopped();
        }
    }

    internal void Tick()
    {
        for (var i = 0; i < _fighters.Count && !IsFinished; i++)
        {
            // A blow needs a victim in this same fight. Finishing is checked again for each
            // fighter, since the blow before may have killed.
            if (_fighters[i] is { CanAttack: true, Victim: { } victim } attacker && victim.Fight == this)
            {
                Attack(attacker, victim);
            }
        }
    }

    private void Attack(PeopleFightSubController attacker, PeopleFightSubController target)
    {
        var damage = attacker.Model.AttackDamage;
        target.Model.ApplyDamage(damage);
        // Uses up the attacker's readiness, so his next blow waits until his animation sets it
        // again.
        attacker.OnAttackPerformed();
        target.OnAttackReceived(damage);
        if (target.Model.IsDead)
        {
            Finish();
            attacker.OnTargetDead();
            target.OnFighterDead();
        }
    }

    private void Finish()
    {
        IsFinished = true;
        _fighters.ForEach(static fighter => fighter.Fight = null);
    }
}

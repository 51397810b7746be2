namespace Gatehouse.Prison.People.Fights;

/// <summary>Lets all fights go on, each until somebody is knocked out or a guard ends it.</summary>
public sealed class FightsSystem
{
    private readonly List<FightController> _fights = [];

    public IReadOnlyList<FightController> CurrentFights => _fights;

    /// <summary>Begins a fight, or joins the one in which the victim is already.</summary>
    public void StartFight(PeopleController attacker, PeopleController victim, bool canVictimDefend)
    {
        attacker.Fighter.AttackEnabled = true;
        if (victim.Fighter.Fight is { } fight)
        {
            fight.Add(attacker.Fighter);
            return;
        }

        if (!attacker.Interaction.HasTarget(InteractionType.Victim))
        {
            attacker.Interaction.AssignTarget(InteractionType.Victim, victim.Id);
        }

        if (!victim.Interaction.HasTarget(InteractionType.Attacker))
        {
            victim.Interaction.AssignTarget(InteractionType.Attacker, attacker.Id);
        }

        victim.Fighter.AttackEnabled = canVictimDefend;
        fight = new FightController();
        _fights.Add(fight);
        fight.Add(attacker.Fighter);
        fight.Add(victim.Fighter);
        fight.StartFight();
    }

    public void Tick()
    {
        for (var i = 0; i < _fights.Count; i++)
        {
            _fights[i].Tick();
        }

        _fights.RemoveAll(static fight => fight.IsFinished);
    }

    public void Dispose() => _fights.Clear();
}

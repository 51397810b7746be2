using System.Collections;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>A character's stats. A modifier finds the one that it is meant for, or does nothing.</summary>
public sealed class StatsCollection(IEnumerable<IStat> stats) : IEnumerable<IStat>
{
    private readonly Dictionary<CharacterStatType, IStat> _stats = stats.ToDictionary(stat => stat.Type);

    /// <summary>Takes the place of a stat of the same type.</summary>
    public void AddStat(IStat stat) => _stats[stat.Type] = stat;

    public bool HasStat(CharacterStatType type) => _stats.ContainsKey(type);

    /// <returns><see cref="Stat.NullStat"/> when there is none.</returns>
    public IStat GetStat(CharacterStatType type) => _stats.GetValueOrDefault(type, Stat.NullStat);

    public void AddModifier(StatModifier modifier) => GetStat(modifier.Type).AddModifier(modifier);

    public void AddModifierList(IEnumerable<StatModifier> modifiers)
    {
        foreach (var modifier in modifiers)
        {
            AddModifier(modifier);
        }
    }

    public void RemoveModifier(StatModifier modifier) => GetStat(modifier.Type).DeleteModifier(modifier);

    public void RemoveModifierList(IEnumerable<StatModifier> modifiers)
    {
        foreach (var modifier in modifiers)
        {
            RemoveModifier(modifier);
        }
    }

    public void ClearModifiersOfStat(CharacterStatType type) => GetStat(type).ClearModifiers();

    public void Clear() => _stats.Clear();

    public IEnumerator<IStat> GetEnumerator() => _stats.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

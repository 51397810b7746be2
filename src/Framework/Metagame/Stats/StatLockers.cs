using R3;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>
/// For health that must not exceed its maximum, and the like: keeps what is added to a stat within bounds. A modifier that would cross one is replaced by another that just reaches it.
/// Percentages pass. What changes the bounds themselves belongs to the stat, not to its locker.
/// </summary>
public abstract class StatLocker(IStat statBase, float minValue, bool keepsBelowBase) : IStat
{
    private readonly Dictionary<StatModifier, List<StatModifier>> _replacements = [];

    public CharacterStatType Type => statBase.Type;

    public Observable<float> ValueChanged => statBase.ValueChanged;

    public float GetValue(EStatValueType valueType) => statBase.GetValue(valueType);

    public void AddModifier(StatModifier? modifier)
    {
        var current = statBase.GetCurrentValue();
        var reached = modifier switch
        {
            AddStatModifier => current + modifier.Value,
            MultiplyStatModifier => current + (current * modifier.Value),
            _ => float.NaN,
        };
        float? bound = keepsBelowBase && statBase.GetBaseValue() < reached ? statBase.GetBaseValue()
            : reached < minValue ? minValue
            : null;
        if (modifier is null || bound is not { } value)
        {
            statBase.AddModifier(modifier);
            return;
        }

        var replacement = new AddStatModifier(modifier.Type, modifier.Id, value - current, modifier.IsPermanent, EStatValueType.Modified);
        if (!modifier.IsPermanent)
        {
            _replacements.TryAdd(modifier, []);
            _replacements[modifier].Add(replacement);
        }

        statBase.AddModifier(replacement);
    }

    public void DeleteModifier(StatModifier? modifier)
    {
        if (modifier is not null && _replacements.Remove(modifier, out var replacements))
        {
            replacements.ForEach(statBase.DeleteModifier);
        }
        else
        {
            statBase.DeleteModifier(modifier);
        }
    }

    public void ClearModifiers() => statBase.ClearModifiers();

    public Observable<float> OnValueDecreased() => statBase.OnValueDecreased();
}

/// <summary>Not above the stat's base value.</summary>
public sealed class MaxStatLockerDecorator(IStat statToDecorate) : StatLocker(statToDecorate, float.NegativeInfinity, keepsBelowBase: true);

public sealed class MinStatLockerDecorator(IStat statToDecorate, float minValue) : StatLocker(statToDecorate, minValue, keepsBelowBase: false);

/// <summary>Between 0 and the stat's base value.</summary>
public sealed class MaxAndMinStatLockerDecorator(IStat statToDecorate) : StatLocker(statToDecorate, 0, keepsBelowBase: true);

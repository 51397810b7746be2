/*
 * Lets callers read and change a stat without asking whether it exists: it is 0 on each layer and
 * ignores modifiers.
 */
using R3;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>Stands for a stat that a character does not have.</summary>
public sealed class NullStat : IStat
{
    public CharacterStatType Type => CharacterStatType.NONE;

    /// <summary>
    /// Completes on subscription without telling a value.
    /// </summary>
    public Observable<float> ValueChanged => Observable.Empty<float>();

    public float GetValue(EStatValueType valueType) => 0;

    public void AddModifier(StatModifier? modifier)
    {
    }

    public void DeleteModifier(StatModifier? modifier)
    {
    }

    public void ClearModifiers()
    {
    }

    public Observable<float> OnValueDecreased() => Observable.Empty<float>();
}

using System.Globalization;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>Changes one layer of a stat.</summary>
public abstract class StatModifier(CharacterStatType type, string id, float value, bool isPermanent, EStatValueType valueType)
{
    public static readonly StatModifier NullModifier = new NullModifier();

    /// <summary>The stat that it is meant for.</summary>
    public CharacterStatType Type => type;

    public string Id => id;

    public float Value => value;

    /// <summary>It is applied once and then forgotten, so that nobody can take it back.</summary>
    public bool IsPermanent => isPermanent;

    public EStatValueType ValueType => valueType;

    /// <summary>
    /// Reads a modifier as items write it: "5" adds, "*0.5" adds a share of the layer below, "%50" a percentage of it, which
    /// always changes the current value.
    /// </summary>
    /// <returns><see cref="NullModifier"/> when there is no number in it.</returns>
    public static StatModifier Parse(string text, CharacterStatType type, bool isPermanent, bool round, EStatValueType valueType)
    {
        var sign = text.FirstOrDefault();
        return !float.TryParse(sign is '%' or '*' ? text[1..] : text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? NullModifier
            : sign == '*' ? new MultiplyStatModifier(type, "", value, isPermanent, valueType)
            : sign != '%' ? new AddStatModifier(type, "", value, isPermanent, valueType)
            : round ? new RoundedPercentageStatModifier(type, "", value, isPermanent)
            : new PercentageStatModifier(type, "", value, isPermanent);
    }

    public void ApplyTo(Stat stat) => stat.Change(valueType, Apply(stat));

    public void UnApplyFrom(Stat stat) => stat.Change(valueType, -UnApply(stat));

    /// <returns>What it adds.</returns>
    protected abstract float Apply(Stat stat);

    /// <returns>What is taken back.</returns>
    protected virtual float UnApply(Stat stat) => Apply(stat);

    protected float LayerBelow(Stat stat) => stat.GetValue((EStatValueType)Math.Max(0, (int)valueType - 1));
}

public sealed class AddStatModifier(CharacterStatType type, string id, float value, bool isPermanent, EStatValueType valueType)
    : StatModifier(type, id, value, isPermanent, valueType)
{
    protected override float Apply(Stat stat) => Value;
}

/// <summary>Adds a share of the layer below: 0.5 makes 150 of 100.</summary>
public sealed class MultiplyStatModifier(CharacterStatType type, string id, float value, bool isPermanent, EStatValueType valueType)
    : StatModifier(type, id, value, isPermanent, valueType)
{
    protected override float Apply(Stat stat) => LayerBelow(stat) * Value;
}

public sealed class PercentageStatModifier(CharacterStatType type, string id, float value, bool isPermanent)
    : StatModifier(type, id, value, isPermanent, EStatValueType.Modified)
{
    protected override float Apply(Stat stat) => LayerBelow(stat) * (Value / 100);
}

/// <summary>Adds whole numbers, and takes back what it has added, whatever the layer below is by then.</summary>
public sealed class RoundedPercentageStatModifier(CharacterStatType type, string id, float value, bool isPermanent)
    : StatModifier(type, id, value, isPermanent, EStatValueType.Modified)
{
    private float _applied;

    protected override float Apply(Stat stat) => _applied = MathF.Round(LayerBelow(stat) * (Value / 100));

    protected override float UnApply(Stat stat) => _applied;
}

internal sealed class NullModifier() : StatModifier(CharacterStatType.NONE, "null modifier", 0, false, EStatValueType.Modified)
{
    protected override float Apply(Stat stat) => 0;
}

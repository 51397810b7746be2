using R3;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>A number that belongs to a character, and that equipment and events change.</summary>
public interface IStat
{
    CharacterStatType Type { get; }

    /// <summary>Tells the current value at once, and then each one that differs.</summary>
    Observable<float> ValueChanged { get; }

    float GetValue(EStatValueType valueType);

    void AddModifier(StatModifier? modifier);

    void DeleteModifier(StatModifier? modifier);

    void ClearModifiers();

    /// <summary>Tells each value that is lower than the one before.</summary>
    Observable<float> OnValueDecreased();
}

/// <summary>The layers of a stat. Each begins with the value of the one before.</summary>
public enum EStatValueType
{
    /// <summary>The character's own.</summary>
    Character,

    /// <summary>With what he carries.</summary>
    Equipped,

    /// <summary>What holds at the moment.</summary>
    Modified,
}

public static class StatValues
{
    /// <summary>The value that the current one comes back to.</summary>
    public static float GetBaseValue(this IStat stat) => stat.GetValue(EStatValueType.Equipped);

    public static float GetCurrentValue(this IStat stat) => stat.GetValue(EStatValueType.Modified);
}

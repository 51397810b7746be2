using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Stats;

/// <summary>What a character's stat measures. Items name it in their data.</summary>
public class CharacterStatType(string name) : EnumBaseType(name)
{
    public static readonly CharacterStatType NONE = new(nameof(NONE));
    public static readonly CharacterStatType HP = new(nameof(HP));
    public static readonly CharacterStatType MAX_HP = new(nameof(MAX_HP));

    public override EnumBaseType GetDefaultValue() => NONE;
}

using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Characters;

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record CharacterStaticModel
{
    public string Id { get; init; } = "";

    public string Name { get; init; } = "";

    public string View { get; init; } = "";

    public int Rarity { get; init; }

    public int MaxLevel { get; init; }

    public string[] EvolutionItems { get; init; } = [];

    public int[] EvolutionQuantity { get; init; } = [];

    public string[]? EvolutionResources { get; init; }

    public int[] EvolutionAmounts { get; init; } = [];

    public string EvolutionTarget { get; init; } = "";

    /// <summary>For each level, how much he must have collected in all.</summary>
    public int[] ExperienceRequired { get; init; } = [];

    public string ExpCurve { get; init; } = "";

    /// <summary>The least and the most health.</summary>
    public int[] Hp { get; init; } = [];

    public string HpCurve { get; init; } = "";

    /// <summary>The level that so much experience brings.</summary>
    public int LevelAt(int experience) => Math.Min(ExperienceRequired.Count(required => required <= experience) - 1, MaxLevel);
}

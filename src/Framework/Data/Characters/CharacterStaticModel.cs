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

    public string[] EvolutionResources { get; init; } = [];

    public int[] EvolutionAmounts { get; init; } = [];

    public string EvolutionTarget { get; init; } = "";

    /// <summary>For each level, how much he must have collected in all.</summary>
    public int[] ExperienceRequired { get; init; } = [];

    public string ExpCurve { get; init; } = "";

    /// <summary>The least and the most health.</summary>
    public int[] Hp { get; init; } = [];

    public string HpCurve { get; init; } = "";

    /// <summary>The resources that he must pay to become another. The game and its server both take them.</summary>
    public IEnumerable<(string Resource, int Amount)> GetEvolutionPrice() => EvolutionResources.Zip(EvolutionAmounts);

    /// <summary>The level to which his experience has brought him. Some begin at a higher one.</summary>
    public int LevelOf(CharacterDynamicModel character) =>
        Math.Max(character.Level.Value, Math.Min(ExperienceRequired.Count(required => required <= character.Xp.Value) - 1, MaxLevel));
}

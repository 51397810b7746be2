using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>What designers say about prizes. Its names are those of their files.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record GachaDefinition
{
    /// <summary>Prizes that stand for each other, by the name of their kind.</summary>
    public Dictionary<string, List<PrizeCategory>> Categories { get; init; } = [];

    public Dictionary<string, List<Chest>> Gachas { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PrizeCategory
{
    public string Type { get; init; } = "";

    /// <summary>What exactly. Behind a "%" stand several, of which chance takes one.</summary>
    public string Json { get; init; } = "";
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record Chest
{
    public string Id { get; init; } = "";

    /// <summary>How often it comes, compared with the other chests.</summary>
    public int Weight { get; init; }

    /// <summary>What the quantities of <see cref="ForceTotalColumns"/> add up to, if it is above 0.</summary>
    public int ForceTotal { get; init; }

    /// <summary>The places in <see cref="Prizes"/>, counted from 1.</summary>
    public IReadOnlyList<int?> ForceTotalColumns { get; init; } = [];

    public List<PrizeChest> Prizes { get; init; } = [];
}

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record PrizeChest
{
    public string Category { get; init; } = "";

    /// <summary>The most prizes that it gives.</summary>
    public int Qty { get; init; }

    /// <summary>How much of each: one number, or the least and the most with a "-" between.</summary>
    public string ForceQty { get; init; } = "";

    public double Probability { get; init; } = 1;

    [JsonProperty("hightlight")]
    public bool Highlight { get; init; }

    [JsonIgnore]
    public int Min => Bounds[0];

    [JsonIgnore]
    public int Max => Bounds[^1];

    private int[] Bounds => Array.ConvertAll(ForceQty.Split('-', 2), text => int.TryParse(text, out var number) ? number : 0);
}

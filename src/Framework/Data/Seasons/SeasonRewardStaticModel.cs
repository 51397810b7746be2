using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Seasons;

/// <summary>What a season gives to those of a certain score, place or percentage. The first of them that is set counts.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record SeasonRewardStaticModel : IModel
{
    public string Id { get; init; } = "";

    /// <summary>The best players, in percent.</summary>
    public int Percent { get; init; }

    /// <summary>The number of best players.</summary>
    public int Position { get; init; }

    public int MinElo { get; init; }

    /// <summary>The first score above.</summary>
    public int MaxElo { get; init; }

    public string[] Resources { get; init; } = [];

    public int[] Amounts { get; init; } = [];

    public string[] Items { get; init; } = [];

    public int[] ItemAmounts { get; init; } = [];

    public string Gacha { get; init; } = "";

    public string Rank { get; init; } = "";

    public string GetResourceName(int index) => Resources.ElementAtOrDefault(index) ?? "none";

    public int GetResourceAmount(int index) => Amounts.ElementAtOrDefault(index);

    public string GetItemName(int index) => Items.ElementAtOrDefault(index) ?? "";

    public int GetItemAmount(int index) => ItemAmounts.ElementAtOrDefault(index);
}

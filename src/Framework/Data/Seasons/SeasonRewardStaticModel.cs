namespace Gatehouse.Framework.Data.Seasons;

/// <summary>What a season gives to those of a certain score, place or percentage. The first of them that is set counts.</summary>
public record SeasonRewardStaticModel
{
    public string id { get; set; } = "";

    /// <summary>The best players, in percent.</summary>
    public int percent { get; init; }

    /// <summary>The number of best players.</summary>
    public int position { get; init; }

    public int min_elo { get; init; }

    /// <summary>The first score above.</summary>
    public int max_elo { get; init; }

    public string[] resources { get; init; } = [];

    public int[] amounts { get; init; } = [];

    public string[] items { get; init; } = [];

    public int[] item_amounts { get; init; } = [];

    public string gacha { get; init; } = "";

    public string rank { get; init; } = "";
}

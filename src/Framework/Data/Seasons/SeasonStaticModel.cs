namespace Gatehouse.Framework.Data.Seasons;

/// <summary>A contest that returns every day, week or month.</summary>
public record SeasonStaticModel
{
    public string id { get; set; } = "";

    /// <summary>The name of an <see cref="ESeasonMode"/>.</summary>
    public string mode { get; init; } = "";

    public bool elo_reduction { get; init; }

    /// <summary>The season's rewards are those whose id contains this.</summary>
    public string prizes_prefix { get; init; } = "";

    public string[] ranking_names { get; init; } = [];

    /// <summary>The name of an <see cref="ESeasonPeriod"/>.</summary>
    public string start { get; init; } = "";

    public int[] ignore_week_days { get; init; } = [];

    public string language_key { get; init; } = "";

    public bool delete_ranking { get; init; }

    public int elo_base { get; init; }

    public float elo_reduce { get; init; }

    /// <summary>In seconds, at the start of each window.</summary>
    public int pre_season_duration { get; init; }
}

public enum ESeasonMode
{
    Synchronous,
    Asynchronous,
}

public enum ESeasonPeriod
{
    DAILY,
    WEEKLY,
    MONTHLY,
}

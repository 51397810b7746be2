using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Seasons;

/// <summary>A contest that returns every day, week or month.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record SeasonStaticModel
{
    public string Id { get; init; } = "";

    /// <summary>The name of an <see cref="ESeasonMode"/>.</summary>
    public string Mode { get; init; } = "";

    public bool EloReduction { get; init; }

    /// <summary>The season's rewards are those whose id contains this.</summary>
    public string PrizesPrefix { get; init; } = "";

    public string[] RankingNames { get; init; } = [];

    /// <summary>The name of an <see cref="ESeasonPeriod"/>.</summary>
    public string Start { get; init; } = "";

    public int[] IgnoreWeekDays { get; init; } = [];

    public string LanguageKey { get; init; } = "";

    public bool DeleteRanking { get; init; }

    public int EloBase { get; init; }

    public float EloReduce { get; init; }

    /// <summary>In seconds, at the start of each window.</summary>
    public int PreSeasonDuration { get; init; }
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

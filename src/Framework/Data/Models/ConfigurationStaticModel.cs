/*
 * Holds settings whose JSON keys are the member names in snake case, so MaxDailyVideoAds is read
 * from max_daily_video_ads. Renaming a member therefore changes the key it is read from. A key
 * that is absent or null leaves the default: false, 0, an empty text or an empty list.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Models;

/// <summary>The one record of settings that come with the game data.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public record ConfigurationStaticModel
{
    public bool EvolutionReset { get; init; }

    public bool VideoAdsEnabled { get; init; }

    public int MaxDailyVideoAds { get; init; }

    public string[] VideoAdProvidersOrder { get; init; } = [];

    public float RequiredVersion { get; init; }

    public int MaxHistoryMessages { get; init; }

    public string ClanCreationResource { get; init; } = "";

    public int ClanCreationResourceAmount { get; init; }

    public int ClanCreationMinLevel { get; init; }

    public int ClanJoinMinHours { get; init; }

    public int ClanExpelMinHours { get; init; }

    public int ClanMaxMembers { get; init; }

    public string[] GiftResources { get; init; } = [];

    public string[] GiftValues { get; init; } = [];
}

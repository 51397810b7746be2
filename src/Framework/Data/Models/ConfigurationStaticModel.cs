namespace Gatehouse.Framework.Data.Models;

/// <summary>The one record of settings that come with the game data.</summary>
public record ConfigurationStaticModel
{
    public bool evolution_reset { get; init; }

    public bool video_ads_enabled { get; init; }

    public int max_daily_video_ads { get; init; }

    public string[] video_ad_providers_order { get; init; } = [];

    public float required_version { get; init; }

    public int max_history_messages { get; init; }

    public string clan_creation_resource { get; init; } = "";

    public int clan_creation_resource_amount { get; init; }

    public int clan_creation_min_level { get; init; }

    public int clan_join_min_hours { get; init; }

    public int clan_expel_min_hours { get; init; }

    public int clan_max_members { get; init; }

    public string[] gift_resources { get; init; } = [];

    public string[] gift_values { get; init; } = [];
}

using Newtonsoft.Json;

namespace Gatehouse.Framework.Foundation;

/// <summary>What holds for the application as a whole.</summary>
public sealed record GameSettings
{
    [JsonProperty("APP_NAME")]
    public string AppName { get; init; } = "Game template";

    /// <summary>Sent to the server, which asks for an update when it is too old.</summary>
    [JsonProperty("APP_VERSION")]
    public float AppVersion { get; init; } = 0.1f;

    /// <summary>The page from which players get the newest version.</summary>
    [JsonProperty("URL_GOOGLE_PLAY")]
    public string UrlGooglePlay { get; init; } = "";

    /// <summary>Where players write to who need help or have an idea.</summary>
    [JsonProperty("SUPPORT_MAIL")]
    public string SupportMail { get; init; } = "";

    /// <summary>Keeps whatever a GenericTutorialController teaches from starting in development builds.</summary>
    [JsonProperty("TUTORIAL_DISABLED")]
    public bool TutorialDisabled { get; init; }

    [JsonProperty("DISABLE_REBUILD_WAREHOUSES_IN_QUESTS")]
    public bool DisableRebuildWarehousesInQuests { get; init; }

    /// <summary>In seconds of the server's clock.</summary>
    [JsonProperty("CLANS_CACHE_EXPIRATION_TIME")]
    public int ClansCacheExpirationTime { get; init; } = 60;
}

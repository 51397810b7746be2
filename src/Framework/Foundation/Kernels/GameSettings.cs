namespace Gatehouse.Framework.Foundation.Kernels;

/// <summary>What holds for the application as a whole.</summary>
public sealed record GameSettings
{
    public string APP_NAME { get; init; } = "Game template";

    /// <summary>Sent to the server, which asks for an update when it is too old.</summary>
    public float APP_VERSION { get; init; } = 0.1f;

    /// <summary>The page from which players get the newest version.</summary>
    public string URL_GOOGLE_PLAY { get; init; } = "";

    /// <summary>Keeps tutorials from starting in development builds.</summary>
    public bool TUTORIAL_DISABLED { get; init; }

    public bool DISABLE_REBUILD_WAREHOUSES_IN_QUESTS { get; init; }

    /// <summary>In seconds of the server's clock.</summary>
    public int CLANS_CACHE_EXPIRATION_TIME { get; init; } = 60;
}

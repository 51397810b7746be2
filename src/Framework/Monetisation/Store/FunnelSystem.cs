using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Monetisation.Store;

public sealed record FunnelSettings
{
    public string[] FunnelNames { get; init; } = [];
}

/// <summary>Knows by what road the player came to the game.</summary>
public sealed class FunnelSystem(FunnelSettings settings, UserModel user)
{
    public bool HasFunnel => user.Funnel >= 0 && user.Funnel < settings.FunnelNames.Length;

    /// <summary>Empty where there is none.</summary>
    public string FunnelId => HasFunnel ? settings.FunnelNames[user.Funnel] : "";
}

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>What a store knows of a subscription. Of one that the player has never had it knows nothing, so nothing is true of it.</summary>
public sealed record NativeSubscription
{
    public DateTime PurchaseDate { get; init; }

    public DateTime ExpireDate { get; init; }

    public bool IsSubscribed { get; init; }

    public bool IsExpired { get; init; }

    public bool IsCancelled { get; init; }

    public bool IsFreeTrial { get; init; }

    public bool IsAutoRenewing { get; init; }

    public TimeSpan RemainingTime { get; init; } = TimeSpan.MinValue;

    /// <summary>The player still pays the lower price for newcomers.</summary>
    public bool IsIntroductoryPricePeriod { get; init; }

    public TimeSpan IntroductoryPricePeriod { get; init; } = TimeSpan.MinValue;

    public long IntroductoryPricePeriodCycles { get; init; }

    /// <summary>As the store writes it.</summary>
    public string? IntroductoryPrice { get; init; }
}

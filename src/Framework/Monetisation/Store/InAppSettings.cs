namespace Gatehouse.Framework.Monetisation.Store;

public sealed record InAppSettings
{
    /// <summary>How often a purchase that has failed is tried again.</summary>
    public int MaxPurchaseTries { get; init; } = 1;

    /// <summary>Whoever plays here buys to test, and may be left out of the figures.</summary>
    public bool IsTestAccount { get; init; }
}

/*
 * Decides whether analytics and the tracking of test purchases are on: outside a debug build both
 * are, and within one each needs its own flag.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Analytics;

/// <summary>Whether developers are counted like players. Releases always count.</summary>
public sealed record AnalyticsSettings
{
    public bool AnalyticsInDevelopmentEnabled { get; init; }

    public bool TestPurchaseAnalyticsEnabled { get; init; }

    /// <summary>
    /// Follows the running build unless it is set on creation.
    /// </summary>
    public bool IsDebugBuild { get; init; } = Debug.IsDebugBuild;

    public bool AreAnalyticsEnabled => !IsDebugBuild || AnalyticsInDevelopmentEnabled;

    public bool AreTestPurchaseAnalyticsEnabled => !IsDebugBuild || TestPurchaseAnalyticsEnabled;
}

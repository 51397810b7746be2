/*
 * Decides from the kind of build and two switches whether analytics and test purchases count: a
 * release build answers yes to both, a debug build follows the matching switch.
 */
using Gatehouse.Framework.Foundation.Logging;

namespace Gatehouse.Framework.Monetisation.Analytics;

/// <summary>Whether developers are counted like players. Releases always count.</summary>
public sealed record AnalyticsSettings
{
    public bool analyticsInDevelopmentEnabled { get; init; }

    public bool testPurchaseAnalyticsEnabled { get; init; }

    /// <summary>
    /// Taken from the running build unless an initialiser sets it.
    /// </summary>
    public bool IsDebugBuild { get; init; } = Debug.isDebugBuild;

    public bool areAnalyticsEnabled => !IsDebugBuild || analyticsInDevelopmentEnabled;

    public bool areTestPurchaseAnalyticsEnabled => !IsDebugBuild || testPurchaseAnalyticsEnabled;
}

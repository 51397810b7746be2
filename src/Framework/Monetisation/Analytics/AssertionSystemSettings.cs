/*
 * Switches the reporting of failed assertions; the checks answer the same either way.
 */
namespace Gatehouse.Framework.Monetisation.Analytics;

public sealed record AssertionSystemSettings
{
    public bool SendAnalyticOnError { get; init; } = true;
}

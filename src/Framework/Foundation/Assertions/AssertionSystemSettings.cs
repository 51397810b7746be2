/*
 * Holds the assertion system's one setting, which is on unless a configured value says otherwise.
 */
namespace Gatehouse.Framework.Foundation.Assertions;

public sealed record AssertionSystemSettings
{
    public bool SendAnalyticOnError { get; init; } = true;
}

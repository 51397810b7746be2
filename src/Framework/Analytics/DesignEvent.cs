namespace Gatehouse.Framework.Analytics;

/// <summary>Anything that a designer wants counted.</summary>
public sealed record DesignEvent(
    string Name,
    IReadOnlyDictionary<string, string>? Parameters = null,
    IReadOnlyList<string>? Categories = null,
    float? Value = null) : IEvent;

/*
 * Holds the fixed data of one resource, which Newtonsoft.Json maps to and from snake_case names.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Rules;

/// <summary>
/// Without the strategy, a key such as premium_conversion_range would not match
/// PremiumConversionRange.
/// </summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record ResourceStaticModel
{
    public string Id { get; init; } = "";

    public string Resource { get; init; } = "";

    public bool IsWorker { get; init; }

    /// <summary>What a new player starts with.</summary>
    public int Initial { get; init; }

    public bool Premium { get; init; }

    public bool IsPrimary { get; init; }

    public bool InterpolateConversion { get; init; }

    /// <summary>
    /// Stays an empty array, not null, when the JSON has no such key.
    /// </summary>
    public int[] PremiumConversionRange { get; init; } = [];

    public int[] PremiumConversionValue { get; init; } = [];

    public string Icon { get; init; } = "";

    public int MinWarehouseCapacity { get; init; }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Buildings;

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record ResourceStaticModel
{
    /// <summary>Stands for no resource and no worker: always there, and free.</summary>
    public const string None = "none";

    public string Id { get; init; } = "";

    public string Resource { get; init; } = "";

    public bool IsWorker { get; init; }

    /// <summary>What a new player starts with.</summary>
    public int Initial { get; init; }

    public bool Premium { get; init; }

    public bool IsPrimary { get; init; }

    public bool InterpolateConversion { get; init; }

    public int[] PremiumConversionRange { get; init; } = [];

    public int[] PremiumConversionValue { get; init; } = [];

    public string Icon { get; init; } = "";

    public int MinWarehouseCapacity { get; init; }
}

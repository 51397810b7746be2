using Newtonsoft.Json.Serialization;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Data;

/// <summary>Something that the shop offers beside its packs.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record OfferStaticModel
{
    public string Id { get; init; } = "";

    public string InApp { get; init; } = "";

    public string Name { get; init; } = "";

    public string ContentAsset { get; init; } = "";

    /// <summary>Who is hired when it is bought.</summary>
    public string[] Managers { get; init; } = [];

    /// <summary>The offer goes when all of these are hired.</summary>
    public string[] HideIfHired { get; init; } = [];

    public string ValueMultiplier { get; init; } = "";
}

namespace Gatehouse.Prison.Data;

/// <summary>Something that the shop offers beside its packs.</summary>
public sealed record OfferStaticModel
{
    public string id { get; init; } = "";

    public string in_app { get; init; } = "";

    public string name { get; init; } = "";

    public string content_asset { get; init; } = "";

    /// <summary>Who is hired when it is bought.</summary>
    public string[] managers { get; init; } = [];

    /// <summary>The offer goes when all of these are hired.</summary>
    public string[] hide_if_hired { get; init; } = [];

    public string value_multiplier { get; init; } = "";
}

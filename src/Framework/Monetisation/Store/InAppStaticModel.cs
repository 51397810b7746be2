namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>A pack that is bought with real money.</summary>
public record InAppStaticModel
{
    /// <summary>Stands where a pack has no further resource.</summary>
    public const string NoResource = "-";

    public string id { get; init; } = "";

    public int pseudoprice { get; init; }

    public string code { get; init; } = "";

    public string sku { get; init; } = "";

    public string resource1 { get; init; } = "";

    public int amount1 { get; init; }

    public string resource2 { get; init; } = "";

    public int amount2 { get; init; }

    public string resource3 { get; init; } = "";

    public int amount3 { get; init; }

    public string gacha { get; init; } = "";

    public string event_name { get; init; } = "";

    public bool show_in_shop { get; init; }

    public string[] fill_warehouses { get; init; } = [];

    /// <summary>The tab of the shop that lists it.</summary>
    public string type { get; init; } = "";

    public int GetResourcesCount() =>
        resource3 != NoResource ? 3 : resource2 != NoResource ? 2 : resource1 != NoResource ? 1 : 0;

    /// <returns>None outside the three that a pack can hold.</returns>
    public string? GetResourceType(int index) => index switch
    {
        0 => resource1,
        1 => resource2,
        2 => resource3,
        _ => null,
    };

    public int GetResourceAmount(int index) => index switch
    {
        0 => amount1,
        1 => amount2,
        2 => amount3,
        _ => 0,
    };

    public bool IsWarehouseFilled(string resourceName) => fill_warehouses.Contains(resourceName);
}

using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Store;

/// <summary>A pack that is bought with real money.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record InAppStaticModel
{
    /// <summary>Stands where a pack has no further resource.</summary>
    public const string NoResource = "-";

    public string Id { get; init; } = "";

    public int Pseudoprice { get; init; }

    public string Code { get; init; } = "";

    public string Sku { get; init; } = "";

    public string Resource1 { get; init; } = "";

    public int Amount1 { get; init; }

    public string Resource2 { get; init; } = "";

    public int Amount2 { get; init; }

    public string Resource3 { get; init; } = "";

    public int Amount3 { get; init; }

    public string Gacha { get; init; } = "";

    public string EventName { get; init; } = "";

    public bool ShowInShop { get; init; }

    public string[] FillWarehouses { get; init; } = [];

    /// <summary>The tab of the shop that lists it.</summary>
    public string Type { get; init; } = "";

    public int GetResourcesCount() =>
        Resource3 != NoResource ? 3 : Resource2 != NoResource ? 2 : Resource1 != NoResource ? 1 : 0;

    /// <returns>None outside the three that a pack can hold.</returns>
    public string? GetResourceType(int index) => index switch
    {
        0 => Resource1,
        1 => Resource2,
        2 => Resource3,
        _ => null,
    };

    public int GetResourceAmount(int index) => index switch
    {
        0 => Amount1,
        1 => Amount2,
        2 => Amount3,
        _ => 0,
    };

    public bool IsWarehouseFilled(string resourceName) => FillWarehouses.Contains(resourceName);
}

/*
 * Describes a kind of item by plain values and arrays, empty, zero or false where the text has no
 * such member. Init setters fix each reference once the record is made, but the elements of its
 * arrays can still be overwritten.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Items;

/// <summary>
/// This strategy outranks the resolver's camel case, so StackSize is read from stack_size.
/// </summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record ItemStaticModel
{
    public string Id { get; init; } = "";

    public string Type { get; init; } = "";

    public bool IsStackable { get; init; }

    public int StackSize { get; init; }

    public string[] Categories { get; init; } = [];

    public string DefinitionKey { get; init; } = "";

    public string[] StatsModified { get; init; } = [];

    public string[] StatsModifiedValues { get; init; } = [];

    public string[] CraftingMaterials { get; init; } = [];

    public int[] CraftingAmount { get; init; } = [];

    public string[] CraftingStats { get; init; } = [];

    public int[] CraftingStatsAmount { get; init; } = [];

    public string CraftingCurrency { get; init; } = "";

    public int CraftingCost { get; init; }

    public string[] FindInLevels { get; init; } = [];

    public int[] SellPrice { get; init; } = [];
}

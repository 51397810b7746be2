/*
 * One item's changeable state, which refers to its template and inventory by id.
 */
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Items;

public class ItemDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>Counts from 0.</summary>
    public int Level { get; set; }

    public int Quantity { get; set; }

    /// <summary>
    /// Named outright, since the resolver's camel case would otherwise make it statsModified.
    /// </summary>
    [JsonProperty("stats_modified")]
    public string[] StatsModified { get; set; } = [];

    [JsonProperty("stats_modified_values")]
    public string[] StatsModifiedValues { get; set; } = [];

    public string Inventory { get; set; } = "";
}

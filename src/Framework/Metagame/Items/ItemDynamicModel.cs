/*
 * Holds the player's own record of a stack, apart from the definition that templateId names.
 */
namespace Gatehouse.Framework.Metagame.Items;

public class ItemDynamicModel
{
    public string id { get; set; } = "";

    public string templateId { get; set; } = "";

    /// <summary>Counts from 0.</summary>
    public int level { get; set; }

    public int quantity { get; set; }

    /// <summary>
    /// Pairs by index with stats_modified_values, so both must keep the same order.
    /// </summary>
    public string[] stats_modified { get; set; } = [];

    public string[] stats_modified_values { get; set; } = [];

    public string inventory { get; set; } = "";
}

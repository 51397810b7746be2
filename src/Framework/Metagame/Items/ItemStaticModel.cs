/*
 * Holds one item's definition as plain data that is set only while the object is created, with
 * texts and lists that start empty instead of null.
 */
namespace Gatehouse.Framework.Metagame.Items;

/// <summary>
/// Record equality compares the arrays by reference, so two definitions with equal contents can
/// still differ.
/// </summary>
public record ItemStaticModel
{
    public string id { get; init; } = "";

    public string type { get; init; } = "";

    public bool is_stackable { get; init; }

    public int stack_size { get; init; }

    public string[] categories { get; init; } = [];

    public string definition_key { get; init; } = "";

    public string[] stats_modified { get; init; } = [];

    /// <summary>
    /// These are texts, so a reader must parse them before calculating.
    /// </summary>
    public string[] stats_modified_values { get; init; } = [];

    public string[] crafting_materials { get; init; } = [];

    public int[] crafting_amount { get; init; } = [];

    public string[] crafting_stats { get; init; } = [];

    public string[] crafting_stats_amount { get; init; } = [];

    public string crafting_currency { get; init; } = "";

    public int crafting_cost { get; init; }

    public string[] find_in_levels { get; init; } = [];

    public int[] sell_price { get; init; } = [];
}

/*
 * Describes one kind of character as data that is set at creation and then shared by the
 * characters made from it.
 */
namespace Gatehouse.Framework.Metagame.Characters;

public record CharacterStaticModel
{
    public string id { get; init; } = "";

    public string name { get; init; } = "";

    public string view { get; init; } = "";

    public int rarity { get; init; }

    /// <summary>
    /// Character divides by this to find the place on the health curve, so it must not be zero.
    /// </summary>
    public int max_level { get; init; }

    public string[] evolution_items { get; init; } = [];

    public int[] evolution_quantity { get; init; } = [];

    public string[]? evolution_resources { get; init; }

    public int[] evolution_amounts { get; init; } = [];

    /// <summary>
    /// Empty when there is nobody to become; CharacterWarehouse then counts the reference as
    /// resolved.
    /// </summary>
    public string evolution_target { get; init; } = "";

    public int[] experience_required { get; init; } = [];

    public string exp_curve { get; init; } = "";

    /// <summary>The least and the most health.</summary>
    public int[] hp { get; init; } = [];

    public string hp_curve { get; init; } = "";
}

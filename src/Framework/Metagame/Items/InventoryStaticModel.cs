namespace Gatehouse.Framework.Metagame.Items;

public record InventoryStaticModel
{
    public string id { get; init; } = "";

    /// <summary>Whether its items change the character that owns it.</summary>
    public bool affect_owner { get; init; }

    /// <summary>The number of slots at each level.</summary>
    public int[] size { get; init; } = [];

    public string upgrade_resource { get; init; } = "";

    public int[] upgrade_cost { get; init; } = [];

    /// <summary>What each slot takes. The last entry holds for all further slots.</summary>
    public string[] slot_groups { get; init; } = [];
}

/*
 * Keeps the changing side of an inventory, with its slots as pairs of position and item id.
 */
namespace Gatehouse.Framework.Metagame;

public class InventoryDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>
    /// An index into the template's sizes, so it counts from 0.
    /// </summary>
    public int Level { get; set; }

    public List<Slot> Slots { get; set; } = [];
}

/// <summary>One item's place in an inventory.</summary>
public sealed class Slot
{
    public int Position { get; set; }

    public string ItemId { get; set; } = "";
}

/*
 * Holds an inventory's state as plain data. Each slot carries its own position, so the order of
 * the list says nothing about place.
 */
namespace Gatehouse.Framework.Metagame.Items;

public class InventoryDynamicModel
{
    public string id { get; set; } = "";

    public string templateId { get; set; } = "";

    public int level { get; set; }

    public List<Slot> slots { get; set; } = [];
}

/// <summary>One item's place in an inventory.</summary>
public sealed class Slot
{
    public int position { get; set; }

    public string itemId { get; set; } = "";
}

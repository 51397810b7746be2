using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Items;

public class InventoryDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>Counts from 0.</summary>
    public int Level { get; set; }

    /// <summary>Those that hold something, in the order in which they were filled.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public List<Slot> Slots { get; set; } = [];

    public Slot? GetSlotByPosition(int position) => Slots.Find(slot => slot.Position == position);

    /// <param name="position">Where.</param>
    /// <param name="itemId">Without one, the slot is emptied.</param>
    public void SetOrRemoveSlot(int position, string? itemId)
    {
        if (string.IsNullOrEmpty(itemId))
        {
            Slots.RemoveAll(slot => slot.Position == position);
        }
        else if (GetSlotByPosition(position) is { } slot)
        {
            slot.ItemId = itemId;
        }
        else
        {
            Slots.Add(new Slot { Position = position, ItemId = itemId });
        }
    }
}

/// <summary>One item's place in an inventory.</summary>
public sealed class Slot
{
    public int Position { get; set; }

    public string ItemId { get; set; } = "";
}

/*
 * Ties one position of an inventory to a widget and holds at most one stack widget. The grid calls
 * SetSlotData once after creating the slot, then SetItem at each refresh, and Free when the
 * inventory has fewer slots.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Examples.Town.Items;

/// <summary>One slot of a grid, with the stack in it.</summary>
public sealed class InventorySlotWidget : Component
{
    private InventoryItemWidget? _itemWidget;

    /// <summary>What the slot takes, seen while it is empty.</summary>
    [Field]
    private readonly Label _categoryLabel = null!;

    /// <summary>Copied for a stack.</summary>
    [Field]
    private readonly InventoryItemWidget _itemPrefab = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public InventoryWidget Grid { get; private set; } = null!;

    /// <summary>Its position in the inventory.</summary>
    public int SlotId { get; private set; } = -1;

    /// <summary>
    /// Usable only after SetSlotData and while the grid has an inventory: the initial id of -1 is
    /// no valid index.
    /// </summary>
    public ItemCategory Category => Grid.Inventory!.CategoriesAllowed[SlotId];

    public void SetSlotData(InventoryWidget grid, int slotId)
    {
        (Grid, SlotId) = (grid, slotId);
        _categoryLabel.Text = Category == ItemCategory.ALL ? "" : Category.Name;
    }

    public bool CanStoreItem(Item item) => Grid.Inventory!.IsValidSlot(SlotId, item.Template);

    public void SetItem(Item? item)
    {
        if (item is null)
        {
            _itemWidget?.Object.Destroy();
            _itemWidget = null;
            return;
        }

        // An existing widget is reused, so a stack that is being dragged survives a refresh.
        if (_itemWidget is null)
        {
            _itemWidget = _scenes.Instantiate(_itemPrefab.Object, Object).Get<InventoryItemWidget>()!;
            _itemWidget.Object.Active = true;
        }

        _itemWidget.SetItem(item, this);
    }

    public void Free()
    {
        // The stack is destroyed by itself, since during a drag it hangs under the dragging layer
        // and would not go with the slot.
        SetItem(null);
        Object.Destroy();
    }
}

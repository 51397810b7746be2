/*
 * Draws one stack and turns pointer events into item moves. A press stores where the stack was
 * grabbed, dragging hangs it under the grid's dragging layer, and the end of the drag puts it back
 * in its own slot before the item system is asked to move or remove anything. The widget never
 * changes slots itself: the slots are redrawn from the inventory. The outcome goes as text to the
 * grid it came from, where an empty text means there is nothing to explain.
 */
using System.Numerics;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Examples.Town.Items;

/// <summary>A stack in its slot. It can be dragged to another slot or to where things are thrown away, and tells about itself.</summary>
public sealed class InventoryItemWidget : Component, IPointerDown, IPointerClick, IDrag
{
    private Item _item = null!;
    private InventorySlotWidget _slot = null!;

    /// <summary>Where it was pressed, seen from its own middle.</summary>
    private Vector2 _pointerOffset;

    private bool _isDragged;

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _quantityLabel = null!;

    [Inject]
    private readonly ItemSystem _itemSystem = null!;

    [Inject]
    private readonly Sprites _sprites = null!;

    private Rectangle Rectangle => Object.Get<Rectangle>()!;

    private AlphaGroup CanvasGroup => Object.Get<AlphaGroup>()!;

    public void SetItem(Item item, InventorySlotWidget slot)
    {
        (_item, _slot) = (item, slot);
        // The id is lowercased for the lookup, so "SWORD" asks for "item_sword". With no such
        // sprite the present one stays.
        _icon.Sprite = _sprites.TryFind($"item_{item.Template.Id.ToLowerInvariant()}") ?? _icon.Sprite;
        _quantityLabel.Text = $"{item.Quantity}";
        // A refresh may come in the middle of a drag. Icon and quantity are renewed then, but the
        // stack stays under the pointer.
        if (!_isDragged)
        {
            ResetPosition();
        }
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            _pointerOffset = Rectangle.FromScreen(pointer.Position);
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            _slot.Grid.ItemInfoWidget.Enable(_item);
        }
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
        {
            return;
        }

        // What lies below shall take the drop.
        (_isDragged, CanvasGroup.Touch) = (true, false);
        // The dragging layer becomes the parent first, and the place is then worked out afresh, so
        // the old world place need not be kept. Subtracting the offset from the press keeps the
        // grabbed point under the pointer instead of the widget's middle.
        var above = _slot.Grid.DraggingItemTransform;
        Object.SetParent(above, keepWorldPlace: false);
        var sheet = above.Get<Rectangle>()!;
        Rectangle.MoveTo(sheet.OnCanvas(sheet.FromScreen(pointer.Position)) - _pointerOffset);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.Left)
        {
            return;
        }

        // Cleared before the item system is called, so that a refresh caused by the move finds the
        // stack at rest and may place it.
        _isDragged = false;
        ResetPosition();
        var grid = _slot.Grid;
        // A slot under the pointer is tried first, then the place for throwing away, which removes
        // the whole stack. Dropping elsewhere, or on its own slot, reports an empty text and so
        // wipes an older reason.
        grid.Report(
            pointer.Under?.GetAbove<InventorySlotWidget>() is { } target ? MoveTo(target)
            : pointer.Under?.GetAbove<RemoveItemSlotWidget>() is not null ? Explain(_itemSystem.Remove(grid.Inventory!.Id, _slot.SlotId, _item.Quantity))
            : "");
    }

    /// <summary>
    /// If the object is switched off during a drag, the flag must not stay set, or SetItem would
    /// never put the stack back in its slot.
    /// </summary>
    protected override void OnDeactivate() => _isDragged = false;

    /// <summary>
    /// Turns a result code into text for the player. Success gives an empty text and is not logged.
    /// </summary>
    private static string Explain(int code)
    {
        if (code == ErrorCodes.ItemsNone)
        {
            return "";
        }

        Log.Warning($"errorCode: {code}");
        return ServiceRow.Outcome(code, ErrorCodes.ItemsNone, code == ErrorCodes.ItemsNoQuantity ? "Nothing is left of it" : "");
    }

    /// <returns>Why it does not go there.</returns>
    private string MoveTo(InventorySlotWidget target) =>
        target == _slot ? ""
        : target.CanStoreItem(_item) ? Explain(_itemSystem.MoveOrSwap(_slot.Grid.Inventory!.Id, _slot.SlotId, target.Grid.Inventory!.Id, target.SlotId))
        : target.Category == ItemCategory.ALL || _item.Categories.Contains(target.Category) ? "Something else lies there"
        : $"Only {target.Category} goes there";

    private void ResetPosition()
    {
        // Dragging switched touch off; without this the stack could not be grabbed again.
        CanvasGroup.Touch = true;
        Object.SetParent(_slot.Object, keepWorldPlace: false);
        Rectangle.AnchoredPosition = Vector2.Zero;
    }
}

/// <summary>Whatever is dropped on it is thrown away.</summary>
public sealed class RemoveItemSlotWidget : Component;

using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Examples.Town.Items;

/// <summary>Shows an inventory as a grid of slots, and lets things be dragged out of it.</summary>
public sealed class InventoryWidget : Component
{
    private readonly List<InventorySlotWidget> _slotWidgets = [];

    [Field]
    private readonly SceneObject _slotsContainer = null!;

    /// <summary>Copied for each slot.</summary>
    [Field]
    private readonly InventorySlotWidget _slotPrefab = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <summary>Something was dropped. The text says why it has gone back to its place, if it has.</summary>
    public event Action<string>? Dropped;

    /// <summary>None when the player has no inventory of that kind: then the grid is empty.</summary>
    public Inventory? Inventory { get; private set; }

    /// <summary>Holds what is being dragged, above everything else.</summary>
    [Field]
    public SceneObject DraggingItemTransform { get; private set; } = null!;

    [Field]
    public ItemInfoWidget ItemInfoWidget { get; private set; } = null!;

    public void Enable(Inventory? inventory)
    {
        Inventory = inventory;
        Object.Active = true;
        ItemInfoWidget.Disable();
        RefreshSlots();
    }

    public void Disable() => Object.Active = false;

    /// <summary>Makes slots and stacks match the inventory.</summary>
    public void RefreshSlots()
    {
        var size = Inventory?.Size ?? 0;
        while (_slotWidgets.Count > size)
        {
            _slotWidgets[^1].Free();
            _slotWidgets.RemoveAt(_slotWidgets.Count - 1);
        }

        while (_slotWidgets.Count < size)
        {
            var slot = _scenes.Instantiate(_slotPrefab.Object, _slotsContainer).Get<InventorySlotWidget>()!;
            slot.Object.Active = true;
            slot.SetSlotData(this, _slotWidgets.Count);
            _slotWidgets.Add(slot);
        }

        _slotWidgets.ForEach(slot => slot.SetItem(Inventory!.GetItemBySlotPosition(slot.SlotId)));
    }

    public void Report(string reason) => Dropped?.Invoke(reason);
}

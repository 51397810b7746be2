/*
 * Joins two inventory grids, bag and equipment, in one menu. Before showing, each grid is given
 * the inventory found by its template; while subscribed, a change in the item system redraws both,
 * and either grid's drop report ends in the same reason label. Hiding switches the grids off.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Stats;
using Gatehouse.Framework.Presentation.Menus;
using R3;

namespace Gatehouse.Examples.Town.Items;

/// <summary>The player's bag and what his character wears. Things are dragged from one to the other, or thrown away.</summary>
public sealed class InventoryMenu : Menu
{
    private const string BagTemplate = "PLAYERBASE";
    private const string EquipmentTemplate = "EQUIPMENT";

    private IDisposable? _health;

    [Field]
    private readonly InventoryWidget _equipmentWidget = null!;

    [Field]
    private readonly InventoryWidget _inventoryWidget = null!;

    [Field]
    private readonly Label _healthLabel = null!;

    /// <summary>Why the last thing went back to its place.</summary>
    [Field]
    private readonly Label _reasonLabel = null!;

    [Inject]
    private readonly ItemSystem _itemSystem = null!;

    [Inject]
    private readonly CharacterWarehouse _characters = null!;

    protected override void InitializeInternal()
    {
        // Hooked up once for the menu's life, unlike the item and health events, which are
        // subscribed and released in a pair.
        _equipmentWidget.Dropped += ShowReason;
        _inventoryWidget.Dropped += ShowReason;
    }

    protected override void PreShow()
    {
        ShowReason("");
        // The lookup may find nothing; the grid then shows no slots.
        _inventoryWidget.Enable(_itemSystem.FindInventoryByTemplate(BagTemplate));
        _equipmentWidget.Enable(_itemSystem.FindInventoryByTemplate(EquipmentTemplate));
    }

    protected override void PostHide()
    {
        _equipmentWidget.Disable();
        _inventoryWidget.Disable();
    }

    protected override void SubscribeToEventsInternal()
    {
        _itemSystem.Changed += Refresh;
        // Without a main character there is nothing to subscribe to, and the label keeps its text.
        // The subscription is kept so that it can be disposed of later.
        _health = _characters.MainCharacter?.Stats.GetStat(CharacterStatType.MAX_HP).ValueChanged.Subscribe(value => _healthLabel.Text = $"{value}");
    }

    protected override void UnSubscribeToEventsInternal()
    {
        _itemSystem.Changed -= Refresh;
        _health?.Dispose();
    }

    /// <summary>
    /// Both grids are redrawn because a stack dragged from one to the other changes the two
    /// inventories at once.
    /// </summary>
    private void Refresh()
    {
        _equipmentWidget.RefreshSlots();
        _inventoryWidget.RefreshSlots();
    }

    private void ShowReason(string reason) => _reasonLabel.Text = reason;
}

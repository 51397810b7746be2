/*
 * Shows one ration as a row with its name, stats and price, and lets the player choose it.
 * KitchenContent calls SetData first, which fixes the ration, and then Refresh whenever food or
 * schedule change. A click only asks FoodService; the row changes its look when Refresh next
 * compares the selected food with its own.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Supplies;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>One of the meals that the kitchen can cook.</summary>
public sealed class RationInfoWidget : Component
{
    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly StatsDisplayerWidget _statsDisplayer = null!;

    [Field]
    private readonly BuyButton _startButton = null!;

    /// <summary>Stands in place of the button.</summary>
    [Field]
    private readonly SceneObject _inUseMark = null!;

    [Field]
    private readonly Color _backgroundSelectedColor = Color.White;

    [Field]
    private readonly Color _backgroundUnselectedColor = Color.White;

    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly ConsumablesSystem _consumables = null!;

    [Inject]
    private readonly ConsumableStatsGenerator _stats = null!;

    [Inject]
    private readonly TextService _texts = null!;

    private ConsumableType _type;

    public void SetData(ConsumableType type)
    {
        _type = type;
        // FoodLow, for example, asks for the key UI_PRISON_FOODLOW_NAME.
        _nameLabel.Text = _texts.Get($"UI_PRISON_{type.ToString().ToUpperInvariant()}_NAME", "UI");
        // Without a model for the type the name is still set, but stats and price stay as they
        // were.
        if (_consumables.FindStaticModel(type) is { } ration)
        {
            _statsDisplayer.Setup(_stats.GetStats(ration));
            _startButton.SetPrice(ration.MoneyCost);
        }
    }

    public void Refresh()
    {
        var isInUse = _food.FoodSelected == _type;
        // Mark and button exclude each other, so the ration in use can't be bought again.
        _inUseMark.Active = isInUse;
        _startButton.Object.Active = !isInUse;
        _startButton.IsAllowed = !_food.IsCooking;
        Object.Get<Graphic>()!.ColorTo(isInUse ? _backgroundSelectedColor : _backgroundUnselectedColor, UIAnimations.Duration);
    }

    /// <summary>
    /// Reads the type at the click, so one subscription is enough even if SetData gives the row
    /// another ration.
    /// </summary>
    protected override void OnCreate() => _startButton.Clicked += () => _food.TrySelectFood(_type);
}

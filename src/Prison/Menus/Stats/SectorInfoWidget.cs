/*
 * Fills a row with the danger colour, use, occupancy and income of a zone, and passes a click on
 * its button to OnClicked. SetData must come before any click, as it sets the Zone that GetName
 * and OnClicked read. CellInfoWidget derives from this class and replaces those two methods, so
 * the same row serves a sector and a single cell.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>Where prisoners of one danger live: how many they are, what the place uses and what it brings. The button leads to their blocks.</summary>
public class SectorInfoWidget : Component
{
    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly Label _energyCostLabel = null!;

    [Field]
    private readonly Label _waterCostLabel = null!;

    [Field]
    private readonly Image _prisonerIcon = null!;

    [Field]
    private readonly Label _prisonersAmountLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _incomeLabel = null!;

    [Field]
    private readonly Button _button = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly ProfitsCalculatorService _calculator = null!;

    [Inject]
    private readonly StatsMenu _menu = null!;

    [Inject]
    protected TextService Texts { get; private set; } = null!;

    protected ZoneController Zone { get; private set; } = null!;

    public void SetData(ZoneController zone)
    {
        // Stored first, because GetName reads Zone further down.
        Zone = zone;
        // The name of the danger goes into three keys: one called High would give Danger_HIGH for
        // the colour, icon_prisoner_high for the sprite and UI_SECURITY_HIGH in GetName.
        var danger = zone.DangerType.ToString();
        var color = _colors.GetAssociatedColor($"Danger_{danger.ToUpperInvariant()}");
        _icon.Color = color;
        _prisonerIcon.Sprite = _assets.ProvideResourceByName<Sprite>($"icon_prisoner_{danger.ToLowerInvariant()}");
        _name.Text = GetName(color);
        _energyCostLabel.Text = $"{zone.Stats.TotalEnergyCost}";
        _waterCostLabel.Text = $"{zone.Stats.TotalWaterCost}";
        _prisonersAmountLabel.Text = $"{zone.Stats.TotalPrisoners.ToCommaSeparated()}/{zone.Stats.TotalCapacity.ToCommaSeparated()}";
        // The calculator's figure is multiplied here, as in StatsMenu, so that rows and totals
        // agree.
        _incomeLabel.SetAmount(_calculator.CalculateIncomeFromZone(zone) * _profits.TotalMultiplier);
    }

    /// <summary>
    /// Hands the colour to the text as a format argument, without the first character of its
    /// ToString.
    /// </summary>
    protected virtual string GetName(Color color) =>
        Texts.Format($"UI_SECURITY_{Zone.DangerType.ToString().ToUpperInvariant()}", "UI", color.ToString()[1..]);

    protected virtual void OnClicked() => _menu.ShowModules(Zone);

    /// <summary>
    /// OnClicked is virtual, so the button runs the override of a derived row.
    /// </summary>
    protected override void OnCreate() => _button.Clicked += OnClicked;
}

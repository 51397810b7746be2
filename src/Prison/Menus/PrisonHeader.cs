/*
 * Shows the figures above the prison and lets callers choose which of them are visible. Money,
 * gems and profits follow messages from OnCreate until OnDestroy, even while the header is hidden.
 * Power, water, time and activity are pushed in by callers. Show also calls Refresh, which reads
 * the rest from the services. SetHeaderElements switches the single tabs, whereas Show and Hide
 * switch the whole object, so neither implies the other.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus;

/// <summary>The parts of the header.</summary>
[Flags]
public enum HeaderTabs
{
    /// <summary>
    /// Each part has a bit of its own, so parts can be combined: Money | Schedule | Profits is 1 +
    /// 16 + 32 = 49. A new part needs the next power of two, 64, a place in All and a line in
    /// SetHeaderElements.
    /// </summary>
    Money = 1,
    Gems = 2,
    Resources = 4,
    Capacity = 8,
    Schedule = 16,
    Profits = 32,
    All = Money | Gems | Resources | Capacity | Schedule | Profits,
}

/// <summary>The row of figures above the prison: money, power, water, beds, mood and time.</summary>
public sealed class PrisonHeader : Component
{
    /// <summary>Just below the menus. Whoever wants the header above his own menu raises it meanwhile.</summary>
    private const int DefaultOrder = 99;

    private const float FadeTime = 0.15f;

    [Field]
    private readonly Canvas _canvas = null!;

    [Field]
    private readonly AlphaGroup _moneyTab = null!;

    [Field]
    private readonly AlphaGroup _gemsTab = null!;

    [Field]
    private readonly AlphaGroup _resourcesTab = null!;

    [Field]
    private readonly AlphaGroup _capacityTab = null!;

    [Field]
    private readonly AlphaGroup _scheduleTab = null!;

    [Field]
    private readonly AlphaGroup _profits = null!;

    [Field]
    private readonly Label _moneyLabel = null!;

    [Field]
    private readonly MoneyLabelWidget _profitsLabel = null!;

    [Field]
    private readonly Label _gemsLabel = null!;

    [Field]
    private readonly Label _energyLabel = null!;

    [Field]
    private readonly Button _energyAddButton = null!;

    [Field]
    private readonly Label _waterLabel = null!;

    [Field]
    private readonly Button _waterAddButton = null!;

    [Field]
    private readonly Label _prisonersLabel = null!;

    [Field]
    private readonly Slider _globalPrisonStatusSlider = null!;

    [Field]
    private readonly ScheduleTabWidget _scheduleTabWidget = null!;

    [Inject]
    private readonly MessageBus _messages = null!;

    [Inject]
    private readonly ColorLibrary _colors = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly ProfitsService _profitsService = null!;

    [Inject]
    private readonly PrisonersSystem _prisoners = null!;

    [Inject]
    private readonly SectorService _sectors = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly PrisonUISystem _ui = null!;

    /// <summary>
    /// The order is set on each call, so a plain Show also brings a raised header back to its
    /// default.
    /// </summary>
    public void Show(int order = DefaultOrder)
    {
        Object.Active = true;
        _canvas.Order = order;
        Refresh();
    }

    public void Hide() => Object.Active = false;

    public void ResetSortingLayer() => _canvas.Order = DefaultOrder;

    /// <summary>Shows these parts and no others.</summary>
    public void SetHeaderElements(HeaderTabs tabs)
    {
        Switch(_moneyTab, HeaderTabs.Money);
        Switch(_gemsTab, HeaderTabs.Gems);
        Switch(_resourcesTab, HeaderTabs.Resources);
        Switch(_capacityTab, HeaderTabs.Capacity);
        Switch(_scheduleTab, HeaderTabs.Schedule);
        Switch(_profits, HeaderTabs.Profits);

        void Switch(AlphaGroup tab, HeaderTabs flag)
        {
            // Noted before the tab is switched, because only one that was off and comes on fades
            // in. A tab that stays on is left alone, so repeated calls with the same parts don't
            // make it blink.
            var isNew = !tab.Object.Active;
            tab.Object.Active = tabs.HasFlag(flag);
            if (isNew && tab.Object.Active)
            {
                tab.FadeTo(0, FadeTime).From();
            }
        }
    }

    /// <summary>
    /// Power and water aren't touched here: their labels keep what RefreshEnergyLabel and
    /// RefreshWaterLabel wrote last.
    /// </summary>
    public void Refresh()
    {
        UpdateMoney(_currency.Money);
        UpdateGems(_currency.Gems);
        _profitsLabel.SetAmount(_profitsService.Profits);
        RefreshPrisoners();
        ShowGlobalStatus(_prisoners.CalculateGlobalStatus());
    }

    /// <summary>How many prisoners have a cell, and for how many there is room.</summary>
    public void RefreshPrisoners()
    {
        // Only cells count, other zones are passed over. Cells with 2, 0 and 1 prisoners and room
        // for 10 over all dangers give "3/10".
        var housed = _zones.ZonesInScene.OfType<CellController>().Sum(static cell => cell.Prisoners.Count);
        var room = Enum.GetValues<Danger>().Sum(_sectors.GetMaxCapacityByDanger);
        _prisonersLabel.Text = $"{housed.ToCommaSeparated()}/{room.ToCommaSeparated()}";
    }

    public void RefreshEnergyLabel(int used, int capacity) => _energyLabel.Text = $"{used}/{capacity}";

    public void RefreshWaterLabel(int used, int capacity) => _waterLabel.Text = $"{used}/{capacity}";

    /// <param name="progress">From 0, calm, to 1.</param>
    public void ShowGlobalStatus(float progress)
    {
        // A tween that still runs would pull the slider elsewhere at the same time, so it is
        // brought to its end first. OutBack then goes slightly past the new value before it
        // settles.
        Tween.CompleteAll(_globalPrisonStatusSlider);
        _globalPrisonStatusSlider.ValueTo(progress, 1f).With(Ease.OutBack);
    }

    public void ShowTime(int unifiedTime) => _scheduleTabWidget.SetTime(unifiedTime);

    public void SetNewActivity(string id) => _scheduleTabWidget.SetNewActivity(id);

    protected override void OnCreate()
    {
        _messages.Subscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.Subscribe<GemsChangedEvent>(OnGemsChanged);
        _messages.Subscribe<ProfitsChangedEvent>(OnProfitsChanged);
        _energyAddButton.Clicked += () => ShowZone(ZoneType.Generator);
        _waterAddButton.Clicked += () => ShowZone(ZoneType.PumpingStation);
    }

    /// <summary>
    /// The bus holds on to its subscribers, so without this it would go on calling a header that is
    /// gone. Named methods are used instead of lambdas because the same delegate must be given here
    /// as in OnCreate.
    /// </summary>
    protected override void OnDestroy()
    {
        _messages.UnSubscribe<MoneyChangedEvent>(OnMoneyChanged);
        _messages.UnSubscribe<GemsChangedEvent>(OnGemsChanged);
        _messages.UnSubscribe<ProfitsChangedEvent>(OnProfitsChanged);
    }

    private void OnMoneyChanged(MoneyChangedEvent change) => UpdateMoney(change.Money);

    private void OnGemsChanged(GemsChangedEvent change) => UpdateGems(change.Gems);

    private void OnProfitsChanged(ProfitsChangedEvent change) => _profitsLabel.SetAmount(change.Profits);

    /// <summary>Rounded down: what the player reads here, he can pay.</summary>
    private void UpdateMoney(double amount)
    {
        // Below 100 two decimals stay, from 100 on none: 99.999 becomes 99.99 and 1234.9 becomes
        // 1234. Rounding to the nearest would turn 99.999 into 100, which the player doesn't have.
        _moneyLabel.Text = Math.Round(amount, amount < 100 ? 2 : 0, MidpointRounding.ToNegativeInfinity).ToShortUnitWithUnits();
        // Refresh comes through here as well, so the label also flashes when the header is shown.
        UIAnimations.Flash(_moneyLabel, _colors.GetAssociatedColor("StatDisplayerGreen"));
    }

    private void UpdateGems(int amount) => _gemsLabel.Text = amount.ToCommaSeparated();

    private void ShowZone(ZoneType type)
    {
        // The first zone of the type will do. If there is none, the pattern doesn't match and the
        // click has no effect.
        if (_zones.FindByZoneType(type) is [var zone, ..])
        {
            _ui.ShowZone(zone).Forget();
        }
    }
}

/*
 * Puts the choice of the kitchen's food on a page that replaces the menu's main content. ZoneMenu
 * opens it from the extra tab and closes it on each choice of a piece, after hiding and on the
 * back button. Activation subscribes to food and schedule events, builds a row for each ration and
 * draws everything; deactivation takes the subscriptions back. The page holds no choice of its
 * own: the rows and Refresh read FoodService each time.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>The kitchen's second page: how good shall the food be? It takes the place of the first.</summary>
public sealed class KitchenContent : Component
{
    private const float Distance = 720;

    private static readonly ConsumableType[] Rations = [ConsumableType.FoodLow, ConsumableType.FoodMid, ConsumableType.FoodHigh];

    [Field]
    private readonly AlphaGroup _mainContent = null!;

    [Field]
    private readonly Button _closeButton = null!;

    /// <summary>Closes the whole menu.</summary>
    [Field]
    private readonly Button _leaveButton = null!;

    [Field]
    private readonly StatsDisplayerBarWidget _currentRationStats = null!;

    [Field]
    private readonly AlertMessageWidget _alertMessageWidget = null!;

    [Field]
    private readonly RationInfoWidget _rationInfoWidgetPrefab = null!;

    [Inject]
    private readonly ZoneMenu _menu = null!;

    [Inject]
    private readonly FoodService _food = null!;

    [Inject]
    private readonly ScheduleService _schedule = null!;

    [Inject]
    private readonly ConsumableStatsGenerator _stats = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private RationInfoWidget[] _widgets = [];

    public bool IsOpen => Object.Active;

    private Rows<RationInfoWidget> Rows => field ??= new(_rationInfoWidgetPrefab, _container);

    /// <summary>
    /// Hides the main content at once instead of fading it; Close is the counterpart that brings it
    /// back.
    /// </summary>
    public void Open()
    {
        _mainContent.Object.Active = false;
        UIAnimations.Rise(Object.Get<AlphaGroup>()!, Distance);
    }

    public void Close()
    {
        // ZoneMenu also calls this when the page was never opened; without the check the main
        // content would fade in again at every choice of a piece.
        if (IsOpen)
        {
            Object.Active = false;
            UIAnimations.FadeIn(_mainContent);
        }
    }

    protected override void OnCreate()
    {
        _closeButton.Clicked += Close;
        _leaveButton.Clicked += _menu.OnCloseButtonClicked;
    }

    protected override void OnActivate()
    {
        _food.FoodChanged += Refresh;
        _schedule.Started += OnActivityChanged;
        _schedule.Ended += OnActivityChanged;

        // Each prison has its own prices.
        _widgets = Rows.Show(Rations, static (widget, ration) => widget.SetData(ration));
        // SetData fills in name, stats and price only. The mark, the button and the colour of each
        // row come from here, so this has to follow Show.
        Refresh();
    }

    protected override void OnDeactivate()
    {
        _food.FoodChanged -= Refresh;
        _schedule.Started -= OnActivityChanged;
        _schedule.Ended -= OnActivityChanged;
    }

    private void OnActivityChanged(string id) => Refresh();

    private void Refresh()
    {
        Array.ForEach(_widgets, static widget => widget.Refresh());
        // Needs a kitchen in the loaded prison: its total is shown, not that of one ration.
        _currentRationStats.Show(_texts.Get("UI_STATS_LABEL_KITCHEN", "UI"), _stats.GetTotalStats(_food.Kitchen!));
        _alertMessageWidget.ShowMessage(_food.IsCooking ? "UI_KITCHEN_STARTED" : null);
    }
}

/*
 * Leads one room from its price through its building time to the moment it stands. TurnTo sets the
 * room and fills in what stays fixed, then calls Refresh, which chooses between the parts for
 * buying and the parts for work in progress. While work goes on, each tick calls ShowWork, which
 * moves the bar and leaves the costlier labels to RefreshWork when they change. A tick that finds
 * the room built hands it over to the interface's ShowZone.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Prison.Menus.StatLines;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>Tells what a room is good for and what it costs, and once it is paid for, how far the work is.</summary>
public sealed class BuildMenu : SideMenu
{
    private const int TimeUnits = 3;

    [Field]
    private readonly Label _nameLabel = null!;

    [Field]
    private readonly Label _descLabel = null!;

    [Field]
    private readonly Image _icon = null!;

    [Field]
    private readonly Image _buildIcon = null!;

    [Field]
    private readonly StatsDisplayerWidget _improvementsDisplayerWidget = null!;

    [Field]
    private readonly SceneObject _requirementsDisplayerContainer = null!;

    [Field]
    private readonly StatsDisplayerWidget _requirementsDisplayerWidget = null!;

    [Field]
    private readonly Label _durationLabel = null!;

    [Field]
    private readonly BuyButton _buyButton = null!;

    [Field]
    private readonly BuildProgressBarWidget _buildProgressBarWidget = null!;

    [Field]
    private readonly Image _buildersTab = null!;

    [Field]
    private readonly Label _buildersAmountLabel = null!;

    [Field]
    private readonly Color _regularColor = Color.White;

    [Field]
    private readonly Color _insufficientColor = Color.White;

    [Field]
    private readonly BuyButton _finishButton = null!;

    [Field]
    private readonly AlertMessageWidget _alertMessageWidget = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly AssetManager _assets = null!;

    [Inject]
    private readonly ZoneStatsGenerator _stats = null!;

    [Inject]
    private readonly PointerDispatch _pointers = null!;

    /// <summary>
    /// What the labels were last written for; null forces the next ShowWork to write them again.
    /// </summary>
    private (int Seconds, int Builders)? _shown;
    /// <summary>
    /// Kept between ticks, because the bar wants the text at each update while it is made anew only
    /// in RefreshWork.
    /// </summary>
    private string _timeLeft = "";

    public override bool IsFor(ZoneController zone) => zone.Build.IsBuilding || ZonesBuildIndicatorService.CanBeBuilt(zone);

    /// <summary>Follows whatever has been built elsewhere. Once its own room stands, the menu goes as it was.</summary>
    public void Refresh()
    {
        // Matches neither a missing room nor a built one, so Refresh may be called before TurnTo
        // and after the work is done.
        if (Zone is not { IsBuilt: false, Build: var build })
        {
            return;
        }

        // The two groups are exact opposites: costs and price before the work, bar, builders and
        // gem button during it. Ticks do not switch them, so Refresh has to run when building
        // starts.
        _requirementsDisplayerContainer.Active = _buyButton.Object.Active = !build.IsBuilding;
        _buildProgressBarWidget.Object.Active = _buildersTab.Object.Active = _finishButton.Object.Active = build.IsBuilding;
        _buyButton.IsAllowed = build.HasEnoughEnergy && build.HasEnoughWater;
        // Another room may have the same seconds and builders left, say 90 and 2, but a different
        // gem price. Without the reset its labels would stay those of the room before.
        _shown = null;
        if (build.IsBuilding)
        {
            ShowWork(build);
        }
        else
        {
            // Only one lack is named, and energy goes before water when both are short. During
            // work the message is set by RefreshWork instead.
            _alertMessageWidget.ShowMessage(!build.HasEnoughEnergy ? "UI_NOT_ENOUGH_ENERGY" : !build.HasEnoughWater ? "UI_NOT_ENOUGH_WATER" : null);
        }
    }

    public override void TurnTo(ZoneController zone)
    {
        // Has to come first, because Refresh and the button handlers read the room from here.
        Zone = zone;
        var kind = zone.Model.Template;
        _nameLabel.Text = _texts.Get(kind.NameKey, "ZONES");
        _descLabel.Text = _texts.Get(kind.DescriptionKey, "ZONES");
        _icon.Sprite = _assets.ProvideResourceByName<Sprite>(kind.Icon);
        _buildIcon.Sprite = _assets.ProvideResourceByName<Sprite>(kind.BuildIcon);
        _improvementsDisplayerWidget.Setup(_stats.GenerateNameStats(zone));
        _requirementsDisplayerWidget.Setup(_stats.GenerateBuildCostsStats(zone));
        _durationLabel.Text = kind.BuildDuration.At(1).ToShortReadableTime(TimeUnits);
        _buyButton.SetPrice(zone.Build.Price);
        Refresh();
        Focus(zone.View!.Object.WorldPosition, Camera.ZoomFactor);
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        // The handlers look up the room at the moment of the click, so binding them once serves
        // whichever room the menu has turned to.
        _buyButton.Clicked += () => Zone!.Build.TryBuyLevel();
        _finishButton.Clicked += () =>
        {
            // The menu closes only if the gems were really taken for the work; otherwise it stays
            // open and unchanged.
            if (Zone!.Build.TryFinishWithGems())
            {
                _pointers.Withdraw(CloseButton!.Rectangle);
                HideMenu();
            }
        };
    }

    protected override void TickInternal(float deltaTime)
    {
        // Checked before the work, so a room that was finished since the last tick is shown as
        // built and no longer as a site.
        if (Zone!.IsBuilt)
        {
            Ui.ShowZone(Zone).Forget();
        }
        else if (Zone.Build.IsBuilding)
        {
            ShowWork(Zone.Build);
        }
    }

    private void ShowWork(ZoneBuildSubController build)
    {
        // The cast cuts off fractions, so 59.9 and 59.1 both count as 59 and the labels are
        // rewritten about once a second, or at once when the number of builders changes. During
        // the last second the time reads as 0 seconds.
        var now = (Seconds: (int)build.RemainingTime, build.SpeedLevel);
        if (now != _shown)
        {
            _shown = now;
            RefreshWork(build, now.Seconds);
        }

        // Stands outside the comparison, so the bar moves on smoothly at each tick, between the
        // seconds too.
        _buildProgressBarWidget.UpdateProgress(build.Progress, _timeLeft);
    }

    private void RefreshWork(ZoneBuildSubController build, int seconds)
    {
        _timeLeft = seconds.ToShortReadableTime(TimeUnits);
        _buildersAmountLabel.Text = build.SpeedLevel.ToCommaSeparated();
        _finishButton.SetPrice(build.GemsPrice);
        // Without builders the tab, the bar and the message all say so together; as soon as one
        // works, all three are set back, since nothing else clears the message during the work.
        if (build.SpeedLevel > 0)
        {
            _buildersTab.Color = _regularColor;
            _buildProgressBarWidget.SetActive();
            _alertMessageWidget.ShowMessage(null);
        }
        else
        {
            _buildersTab.Color = _insufficientColor;
            _buildProgressBarWidget.SetPaused();
            _alertMessageWidget.ShowMessage("UI_NOT_ENOUGH_BUILDERS");
        }
    }
}

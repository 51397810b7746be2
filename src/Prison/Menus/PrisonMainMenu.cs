using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Buttons;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Rewards;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.People.Workers;

namespace Gatehouse.Prison.Menus;

/// <summary>What lies over the prison while it is played: the bar that leads to the menus, and news of money.</summary>
public sealed class PrisonMainMenu : Menu
{
    /// <summary>Whoever has him needs no starter pack any more.</summary>
    private const string StartPackManager = "bookkeeper";

    [Field]
    private readonly SceneObject _bottomBar = null!;

    [Field]
    private readonly ButtonBase _employeesButton = null!;

    [Field]
    private readonly ButtonBase _prestigeButton = null!;

    [Field]
    private readonly BoosterButton _vipBoosterButton = null!;

    [Field]
    private readonly SceneObject _videoX2Button = null!;

    [Field]
    private readonly IncomeBonusWidget _incomeBonusWidget = null!;

    [Field]
    private readonly SceneObject _startPackOfferButton = null!;

    [Field]
    private readonly SceneObject _noAdsOfferButton = null!;

    [Field]
    private readonly BenefitsAlertDisplayer _benefitsAlertWidget = null!;

    [Field]
    private readonly SceneObject _saveAlert = null!;

    [Field]
    private readonly RiotAlert _riotAlert = null!;

    [Inject]
    private readonly RiotService _riots = null!;

    [Inject]
    private readonly PrisonLevelsSystem _levels = null!;

    [Inject]
    private readonly WorkersSystem _workers = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    /// <summary>Managers who raise the income for good make the videos that double it unnecessary.</summary>
    public void Refresh()
    {
        _videoX2Button.Active = !_incomeBonusWidget.Refresh() && _profits.VideoMultiplier is not null;
        _startPackOfferButton.Active = _managers.CanBeHired(StartPackManager);
        _noAdsOfferButton.Active = _noAds.ShouldShowOffer;
        RefreshEmployeeAlert();
        RefreshPrestigeAlert();
    }

    /// <summary>Points to the staff while nobody works in a room that stands. Between two prisons there is none.</summary>
    public void RefreshEmployeeAlert() => _employeesButton.SetNotificationAlert(
        _levels.LoadedPrisonLevel is not null && _workers.Kinds.Any(static kind => kind is { HasWork: true, HiredWorkers.Count: 0 }));

    /// <summary>Points to a prison that the player may enter and has never seen.</summary>
    public void RefreshPrestigeAlert() =>
        _prestigeButton.SetNotificationAlert(_levels.PrisonLevels.Any(level => _levels.IsUnlocked(level.Id) && !_levels.HasBeenVisited(level.Id)));

    /// <summary>The player sees the bar with the buttons of the menus.</summary>
    public bool HasBottomBar => IsVisible && _bottomBar.Active;

    public void SetBottomButtonsVisible(bool visible) => _bottomBar.Active = visible;

    public void ShowBoosterButton(VipBoosterController booster) => _vipBoosterButton.Show(booster);

    public void HideBoosterButton() => _vipBoosterButton.Hide();

    public void ShowBenefitAlert(BenefitType type, double amount) => _benefitsAlertWidget.ShowAlertMessage(type, amount);

    /// <summary>Whoever comes to another prison hears nothing of the last one.</summary>
    public void EndNews() => _benefitsAlertWidget.HideAll();

    /// <summary>Tells as long as nothing can be saved.</summary>
    public void ShowWhetherSaved(bool isSaved) => _saveAlert.Active = !isSaved;

    protected override void InitializeInternal() => _riotAlert.BindTo(_riots);

    protected override void GainFocusInternal() => Refresh();
}

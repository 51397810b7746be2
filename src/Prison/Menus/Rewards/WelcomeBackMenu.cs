/*
 * Presents one AwayReward and waits until the player is done with it. Show stores the reward and
 * opens the menu, and PreShow lays everything out by whether it is a gain or a loss. The three
 * choice buttons ask the reward to change itself, and where that succeeds ShowChoice puts the
 * result in their place. Closing the menu leads to PostHide, which ends the task that Show
 * returned.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>Tells what the prison has earned while nobody played, and lets the player make more of it. The game waits for him.</summary>
public sealed class WelcomeBackMenu : PrisonMenu, IUpdated
{
    [Field]
    private readonly MoneyLabelWidget _balanceLabel = null!;

    [Field]
    private readonly TextLocalize _descriptionLabel = null!;

    [Field]
    private readonly TextLocalize _actionsDescriptionLabel = null!;

    [Field]
    private readonly AlphaGroup _choices = null!;

    [Field]
    private readonly VideoButton _multiplyX2Button = null!;

    [Field]
    private readonly BuyButton _multiplyX3Button = null!;

    [Field]
    private readonly VideoButton _ignoreSpendingsButton = null!;

    /// <summary>Tells which choice was made, in the place of all of them.</summary>
    [Field]
    private readonly AlphaGroup _choiceTab = null!;

    [Field]
    private readonly TextLocalize _choiceLabel = null!;

    [Field]
    private readonly Rectangle _timeOutsideTab = null!;

    /// <summary>The part of its height that the tab keeps once every manager who raises the limit is hired.</summary>
    [Field]
    private readonly float _unlimitedHeightFactor = 0.6f;

    [Field]
    private readonly Label _awayDurationLabel = null!;

    [Field]
    private readonly Label _timeLimitLabel = null!;

    [Field]
    private readonly Image _timeLimitIcon = null!;

    [Field]
    private readonly Color _regularColor = Color.White;

    [Field]
    private readonly Color _improvedColor = Color.White;

    [Field]
    private readonly SceneObject _shopButton = null!;

    [Field]
    private readonly Button _collectButton = null!;

    [Inject]
    private readonly AwayService _away = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    [Inject]
    private readonly TextService _texts = null!;

    /// <summary>
    /// A completed source can't be used again, so each Show makes a new one. Call Show again only
    /// when the last task has ended, or that task loses the source that would end it.
    /// </summary>
    private TaskCompletionSource _collected = new();
    private AwayReward _reward = null!;
    private float _timeTabHeight;

    /// <summary>Ends when the player has closed the menu. However he does it, he takes the reward.</summary>
    public Task Show(AwayReward reward)
    {
        (_reward, _collected) = (reward, new TaskCompletionSource());
        // Comes after the fields are set, because PreShow reads the reward.
        ShowMenu();
        return _collected.Task;
    }

    /// <summary>As long as the prison isn't played, nobody else gives the menus their turn.</summary>
    public void Update(float seconds) => Ui.Tick(seconds);

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        // Measured once, before PreShow changes it. Scaling the current height at each showing
        // would shrink the tab further and further: with a factor of 0.6, from 100 to 60 and then
        // to 36.
        _timeTabHeight = _timeOutsideTab.SizeDelta.Y;
        _multiplyX3Button.SetPrice(AwayReward.TriplePrice);
        _multiplyX2Button.Clicked += () => Double().Forget();
        _multiplyX3Button.Clicked += Triple;
        _ignoreSpendingsButton.Clicked += () => IgnoreSpendings().Forget();
        // Collecting is the same as closing, so both ways end in PostHide.
        _collectButton.Clicked += OnCloseButtonClicked;
    }

    protected override void PreShow()
    {
        _balanceLabel.SetAmount(_reward.Amount);
        _descriptionLabel.Localize(_reward.IsLoss ? "UI_WELCOME_MENU_DESC_NEGATIVE" : "UI_WELCOME_MENU_DESC_POSITIVE");
        _actionsDescriptionLabel.Localize(_reward.IsLoss ? "UI_WELCOME_MENU_ACTIONS_NEGATIVE" : "UI_WELCOME_MENU_ACTIONS_DESC");
        // A gain can be multiplied, a loss can only have its spendings dropped, so the two sets of
        // buttons are never offered together.
        _multiplyX2Button.Object.Active = _multiplyX3Button.Object.Active = !_reward.IsLoss;
        _ignoreSpendingsButton.Object.Active = _reward.IsLoss;
        (_choices.Object.Active, _choices.Object.Scale) = (true, Vector3.One);
        // The same menu serves the next reward, so what ShowChoice did to the tab and the choices
        // is undone here.
        _choiceTab.Object.Active = false;

        var limit = _away.CalculateAwayTimeLimit();
        var isUnlimited = _managers.AllManagersHired(ManagerSystem.TimeType);
        // Exactly the limit is already too long: with a limit of 7200 seconds, 7199 are within it
        // and 7200 are not. Once all managers of the time type are hired, any time counts as
        // within.
        var isWithinLimit = _reward.SecondsAway < limit || isUnlimited;
        _awayDurationLabel.Text = _texts.Format(
            isWithinLimit ? "UI_WELCOME_MENU_TIME_POSITIVE" : "UI_WELCOME_MENU_TIME_NEGATIVE",
            "UI",
            _reward.SecondsAway.ToShortReadableTime(),
            limit.ToShortReadableTime(maxTimeUnits: 2));
        _timeOutsideTab.SizeDelta = _timeOutsideTab.SizeDelta with { Y = _timeTabHeight * (isUnlimited ? _unlimitedHeightFactor : 1) };
        RefreshTimeLimit();
    }

    /// <summary>Managers who let the prison earn for longer may have been hired in the shop above.</summary>
    protected override void GainFocusInternal() => RefreshTimeLimit();

    /// <summary>
    /// TrySetResult doesn't throw if the source is already completed, as SetResult would.
    /// </summary>
    protected override void PostHide() => _collected.TrySetResult();

    private void RefreshTimeLimit()
    {
        // The limit is calculated anew and not handed over by PreShow, since a manager hired in
        // the shop may have changed it.
        _timeLimitLabel.Text = _texts.Format("UI_WELCOME_MENU_LIMIT_TIME", "UI", _away.CalculateAwayTimeLimit().ToShortReadableTime(maxTimeUnits: 2));
        // One manager of the time type is enough for the improved color, but the way to the shop
        // stays until all are hired.
        _timeLimitLabel.Color = _timeLimitIcon.Color = _managers.NumManagersHired(ManagerSystem.TimeType) > 0 ? _improvedColor : _regularColor;
        _shopButton.Active = !_managers.AllManagersHired(ManagerSystem.TimeType);
    }

    private async Task Double()
    {
        // On false nothing on the menu changes, and the player can still choose. The same holds
        // for the other two choices.
        if (await _reward.TryDouble(this))
        {
            ShowChoice("UI_CAP_DOUBLED");
        }
    }

    private void Triple()
    {
        if (_reward.TryTriple())
        {
            ShowChoice("UI_CAP_TRIPLED");
        }
    }

    private async Task IgnoreSpendings()
    {
        if (await _reward.TryIgnoreSpendings(this))
        {
            ShowChoice("UI_CAP_DROPPED");
        }
    }

    private void ShowChoice(string key)
    {
        // Read again from the reward, which does the reckoning; the menu itself multiplies
        // nothing.
        _balanceLabel.SetAmount(_reward.Amount);
        _choiceLabel.Localize(key);
        // Appended, so the tab grows only when the choices have shrunk away and the two don't
        // overlap.
        UIAnimations.BouncyScaleOut(_choices).Append(UIAnimations.BouncyScaleIn(_choiceTab));
    }
}

/*
 * Offers a video that starts the income multiplier or prolongs it, and shows the time that is
 * left. PreShow writes the texts that come from the template and resets the clock; TickInternal
 * then follows the running multiplier. A click leads to PlayVideo, which touches the multiplier
 * only after the reward is earned and leaves the display to the next tick. One hired manager of
 * the profits type is enough to close the menu when it gains focus.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Waiting;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Rewards;

/// <summary>Every video doubles the income for some time more.</summary>
public sealed class VideoX2Menu : PrisonMenu
{
    [Field]
    private readonly Label _boosterAmountLabel = null!;

    [Field]
    private readonly Label _descriptionLabel = null!;

    [Field]
    private readonly Label _boosterMaxTimeLabel = null!;

    [Field]
    private readonly Image _timeIcon = null!;

    [Field]
    private readonly ProgressBarWidget _timeProgressBarWidget = null!;

    [Field]
    private readonly Label _timeProgressLabel = null!;

    [Field]
    private readonly Color _timeActivedColor = Color.White;

    [Field]
    private readonly Color _timeDisabledColor = Color.White;

    [Field]
    private readonly VideoButton _playVideoButton = null!;

    [Inject]
    private readonly ProfitsService _profits = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ManagerSystem _managers = null!;

    [Inject]
    private readonly NoAdsService _noAds = null!;

    [Inject]
    private readonly ShopMenu _shop = null!;

    /// <summary>
    /// The remaining time last written to the label, so that TickInternal formats a text only when
    /// the number changes.
    /// </summary>
    private int _shownTime;

    /// <summary>
    /// Must exist before the menu opens, as PreShow reads it at once. PrisonMainMenu shows its
    /// video button only while there is one.
    /// </summary>
    private ProfitsMultiplierController Multiplier => _profits.VideoMultiplier!;

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        _playVideoButton.Clicked += () => PlayVideo().Forget();
    }

    protected override void PreShow()
    {
        _boosterAmountLabel.Text = $"X{(int)Multiplier.Template.Multiplier}";
        _descriptionLabel.Text = _texts.Format("UI_CAP_VIDEO_DESC", "UI", Multiplier.Template.StepDuration.ToLongReadableTime());
        _boosterMaxTimeLabel.Text = Multiplier.Template.Duration.ToShortReadableTime(maxTimeUnits: 1);
        (_shownTime, _timeProgressLabel.Text) = (0, "0m 0s");
        _timeProgressBarWidget.UpdateProgress(0);
        // Fills in a running multiplier before the menu is seen. With none running, the 0m 0s and
        // the empty bar stay.
        TickInternal(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        if (Multiplier.IsActive && Multiplier.RemainingTime != _shownTime)
        {
            _shownTime = Multiplier.RemainingTime;
            _timeProgressLabel.Text = _shownTime.ToShortReadableTime(maxTimeUnits: 2);
            _timeProgressBarWidget.UpdateProgress(Multiplier.Progress);
        }

        _timeProgressLabel.Color = _timeIcon.Color = Multiplier.IsActive ? _timeActivedColor : _timeDisabledColor;
        _playVideoButton.IsAllowed = Multiplier.HasRoomForStep;
    }

    /// <summary>Managers who do as much, and for good, may have been hired in the shop above.</summary>
    protected override void GainFocusInternal()
    {
        if (_managers.NumManagersHired(ManagerSystem.ProfitsType) > 0)
        {
            OnCloseButtonClicked();
        }
    }

    private async Task PlayVideo()
    {
        // Taken before the wait, so it tells how things stood at the click. IsActive is read only
        // afterwards: if the multiplier ran out during the video, it is started anew and not
        // prolonged, unless isFree holds.
        var isFree = _noAds.HasManager;
        if (!await _noAds.EarnReward("VIDEO_X2_MENU", this))
        {
            return;
        }

        // Whoever pays for having no videos begins with two steps.
        if (isFree || Multiplier.IsActive)
        {
            Multiplier.AddStepTime();
        }
        else
        {
            Multiplier.Start();
        }

        // Reached only with an earned reward; a video that brought none leads to no offer.
        if (_noAds.ShouldPromptOffer)
        {
            _shop.ShowMenu();
        }
    }
}

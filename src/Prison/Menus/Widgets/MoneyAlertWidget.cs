/*
 * Shows one message about money, from its drop into view to its fading, and then calls back.
 * ShowAlert fills in the texts, colour and sound first and then starts a chain of tweens on the
 * alpha group. Finish completes the tweens of that same group, so a new step that should end early
 * as well has to run on it. BenefitsAlertDisplayer uses the callback to return the line to its
 * pool.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>A line that tells of money: it drops in, and fades after a while.</summary>
public sealed class MoneyAlertWidget : Component
{
    private const float StartY = 72;
    /// <summary>
    /// Counts only the pause between dropping in and fading out, not the two movements.
    /// </summary>
    private const float SecondsShown = 2;

    /// <summary>The line itself, which moves about its place in the list.</summary>
    [Field]
    private readonly AlphaGroup _canvasGroup = null!;

    [Field]
    private readonly Image _background = null!;

    [Field]
    private readonly Label _label = null!;

    [Field]
    private readonly Label _amountLabel = null!;

    [Field]
    private readonly Color _backgroundPositiveColor = Color.White;

    [Field]
    private readonly Color _backgroundNegativeColor = Color.White;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly SoundService _sounds = null!;

    /// <summary>Calls when the line is gone again.</summary>
    public void ShowAlert(BenefitType type, double amount, Action onFinished)
    {
        // An amount of 0 would count as a loss here; BenefitsAlertDisplayer returns before it
        // shows one.
        var isGain = amount > 0;
        _label.Text = _texts.Get(GetTitleKey(type, isGain), "UI");
        _amountLabel.Text = MoneyLabelWidget.Signed(amount);
        _background.Color = isGain ? _backgroundPositiveColor : _backgroundNegativeColor;
        _sounds.PlaySound(isGain ? Sounds.MoneyUpdate : Sounds.LoseMoney);
        // The callback stands last because it gives the line back for reuse; earlier, the line
        // could be taken for another message while it is still fading.
        UIAnimations.AppearVertical(_canvasGroup, StartY, 0)
            .Interval(SecondsShown)
            .Append(UIAnimations.FadeOut(_canvasGroup))
            .Call(onFinished);
    }

    /// <summary>Makes room for newer lines.</summary>
    public void Finish() => Tween.CompleteAll(_canvasGroup);

    /// <summary>
    /// Only the remaining kind has a title for losses. The two prisoner kinds keep theirs whatever
    /// the sign, though colour and sound still follow it.
    /// </summary>
    private static string GetTitleKey(BenefitType type, bool isGain) => type switch
    {
        BenefitType.PrisonerEnter => "UI_PRISONER_ENTER",
        BenefitType.PrisonerReformed => "UI_PRISONER_EXIT",
        _ => isGain ? "UI_PROFITS" : "UI_LOSSES",
    };
}

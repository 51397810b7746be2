/*
 * Shows a riot's countdown and makes the screen's border flash until the riot ends. BindTo ties
 * the three events of the riot service to the three private methods, so the service drives
 * everything after that. The endless flash belongs to this component and the scaling to the riot
 * area, which lets each be stopped by itself.
 */
using Gatehouse.Engine;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Presentation.Menus;
using Gatehouse.Prison.People.Prisoners;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Tells of a riot as long as one goes on: how much time is left, and the edge of the screen flashes.</summary>
public sealed class RiotAlert : Component
{
    private const float FlashSeconds = 1f;
    private const float FaintestFlash = 0.5f;

    [Field]
    private readonly AlphaGroup _riotArea = null!;

    [Field]
    private readonly Label _riotTimeLeftLabel = null!;

    [Field]
    private readonly Image[] _borderGradients = [];

    [Field]
    private readonly Color _normalGradientsColor = Color.White;

    [Field]
    private readonly Color _riotGradientsColor = Color.White;

    public void BindTo(RiotService riots)
    {
        riots.RiotStarted += ShowRiotAlert;
        riots.RiotUpdated += ShowRiotTimeLeft;
        riots.RiotEnded += HideRiotAlert;
    }

    private void ShowRiotAlert(int seconds)
    {
        ShowRiotTimeLeft(seconds);
        // The flash repeats without end, so it is killed, not completed. The scaling is completed,
        // so that the next one starts from a finished state.
        Tween.KillAll(this);
        Tween.CompleteAll(_riotArea);
        UIAnimations.BouncyScaleIn(_riotArea);
        var flash = new Sequence().For(this);
        foreach (var gradient in _borderGradients)
        {
            gradient.Color = _riotGradientsColor;
            // Each tween is inserted at 0, so the borders flash together and not one after the
            // other.
            flash.Insert(0, gradient.ColorTo(_riotGradientsColor.WithAlpha(FaintestFlash), FlashSeconds).With(Ease.Flash, 2));
        }

        flash.Repeat();
    }

    private void HideRiotAlert()
    {
        // The flash has to stop before the colours are reset, or it would go on painting over
        // them.
        Tween.KillAll(this);
        Tween.CompleteAll(_riotArea);
        UIAnimations.BouncyScaleOut(_riotArea);
        foreach (var gradient in _borderGradients)
        {
            gradient.Color = _normalGradientsColor;
        }
    }

    private void ShowRiotTimeLeft(int seconds) => _riotTimeLeftLabel.Text = seconds.ToShortReadableTime(maxTimeUnits: 2);
}

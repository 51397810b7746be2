/*
 * Animates two bars over a fighter's head. Show starts or restarts the animation, Hide shrinks the
 * object and then deactivates it, and activation refills both bars.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.People.Fights;

/// <summary>Shows over a fighter's head how much he can still take, and for a moment how much he has just lost.</summary>
public sealed class FighterView : Component
{
    private const float MoveTime = 0.2f;
    private const float HiddenScale = 0.5f;

    [Field]
    private readonly Slider _health = null!;

    [Field]
    private readonly Slider _lost = null!;

    private bool _isShown;

    /// <param name="health">From 0 to 1.</param>
    public void Show(float health)
    {
        // Also stops a Hide under way, which would otherwise deactivate the object after it is
        // shown again.
        Tween.KillAll(Object);
        if (!_isShown)
        {
            (_isShown, Object.Active, Object.Scale) = (true, true, new Vector3(HiddenScale));
        }

        Object.ScaleTo(1f, MoveTime).With(Ease.OutBack);
        // After a drop from 1 to 0.7 the health bar arrives at 0.2 seconds, while the other waits
        // until 0.4 and arrives at 0.6. The gap between them is the loss.
        new Sequence().Append(MoveBar(_health, health)).Interval(MoveTime).Append(MoveBar(_lost, health)).For(Object);
    }

    public void Hide()
    {
        _isShown = false;
        Object.ScaleTo(HiddenScale, MoveTime).With(Ease.InBack).Then(() => Object.Active = false);
    }

    protected override void OnActivate() => (_health.Value, _lost.Value) = (1f, 1f);

    protected override void OnDeactivate()
    {
        _isShown = false;
        Tween.KillAll(Object);
    }

    private static ValueTween MoveBar(Slider bar, float value) =>
        Tween.To(bar, static bar => bar.Value, static (bar, value) => bar.Value = value, value, MoveTime);
}

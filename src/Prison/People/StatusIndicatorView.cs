/*
 * Shows and hides an icon's object with tweens; Show first kills those still running on it, so
 * that an earlier pulse or shrinking doesn't work against the new one.
 */
using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.People;

/// <summary>An icon over somebody's head that pulses while it shows.</summary>
public sealed class StatusIndicatorView : Component
{
    private const float PulseTime = 0.3f;
    private const float PulseScale = 1.2f;
    private const float HideTime = 0.1f;

    public void Show(bool isVisible)
    {
        Tween.KillAll(Object);
        if (isVisible)
        {
            Object.Active = true;
            // A killed tween can leave any scale behind, so the pulse starts from one.
            Object.Scale = Vector3.One;
            Object.ScaleTo(PulseScale, PulseTime).With(Ease.OutBack).ThereAndBack();
        }
        else if (Object.Active)
        {
            Object.ScaleTo(0f, HideTime).Then(() => Object.Active = false);
        }
    }
}

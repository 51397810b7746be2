/*
 * Fades the object's alpha group in or out and calls back at the end; a hidden cover is an
 * inactive object, not merely a transparent one.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.Tutorials.Pointers;

/// <summary>The curtain over the prison and its menus. The deputy stands before it.</summary>
public sealed class TutorialCover : Component
{
    private AlphaGroup CoverCanvas => field ??= Object.Get<AlphaGroup>()!;

    public void ShowBlackCover(float duration, float finalAlpha, Action onFinished)
    {
        // A fade still under way would compete with the new one for the same alpha.
        Tween.KillAll(CoverCanvas);
        Object.Active = true;
        CoverCanvas.Alpha = 0;
        CoverCanvas.FadeTo(finalAlpha, duration).Then(onFinished);
    }

    public void HideBlackCover(float duration, Action onFinished)
    {
        Tween.KillAll(CoverCanvas);
        // Switched off before the callback, so that onFinished can show the cover again.
        CoverCanvas.FadeTo(0, duration).Then(HideInstantly).Then(onFinished);
    }

    public void HideInstantly() => Object.Active = false;
}

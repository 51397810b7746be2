/*
 * Fills a ring and pops it in and out by scale, setting the fill before each of the two moves.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.World.Jobs;

/// <summary>A ring over somebody that fills while he works.</summary>
public sealed class JobView : Component
{
    private const float MoveTime = 0.2f;

    private Image? _fill;

    public void ShowStart()
    {
        ShowProgress(0f);
        Object.Scale = Vector3.Zero;
        Object.ScaleTo(1f, MoveTime).With(Ease.OutBack);
    }

    public void ShowProgress(float progress)
    {
        // The image is looked up on first need and then kept; while none is found, the call does
        // nothing and the next one looks again.
        if ((_fill ??= Object.Find("Fill")?.Get<Image>()) is { } fill)
        {
            fill.Amount = progress;
        }
    }

    public void ShowFinish()
    {
        ShowProgress(1f);
        Object.ScaleTo(0f, MoveTime).With(Ease.InBack);
    }
}

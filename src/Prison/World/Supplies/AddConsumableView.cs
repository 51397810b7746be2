/*
 * Shows a gained amount as a label that grows, stays and shrinks away, 1.4 seconds in all.
 */
using System.Numerics;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Pops up where something was made, and says how much.</summary>
public sealed class AddConsumableView : Component
{
    private const float MoveTime = 0.2f;
    private const float ShowTime = 1f;

    [Field]
    private readonly Label _amountLabel = null!;

    public void ShowWidget(int amount)
    {
        // Without this, a second call within that time would leave the earlier sequence running,
        // and its last step would hide the new amount too soon.
        Tween.KillAll(this);
        _amountLabel.Text = $"+{amount}";
        (Object.Active, Object.Scale) = (true, Vector3.Zero);
        new Sequence().For(this)
            .Append(Object.ScaleTo(1f, MoveTime).With(Ease.OutBounce))
            .Interval(ShowTime)
            .Append(Object.ScaleTo(0f, MoveTime).With(Ease.InBounce))
            .Call(() => Object.Active = false);
    }
}

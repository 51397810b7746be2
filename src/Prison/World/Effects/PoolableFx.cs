/*
 * Goes back to the pool that FxService hands over at each spawn, half a second after its object is
 * deactivated.
 */
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Prison.World.Effects;

/// <summary>An effect that switches itself off, and goes back to its pool soon after.</summary>
public sealed class PoolableFx : Component
{
    private const float SecondsBeforeReturn = 0.5f;

    internal InternalPool<PoolableFx>? Pool { get; set; }

    public void SetText(string text)
    {
        if (Object.GetBelow<Label>() is { } label)
        {
            label.Text = text;
        }
    }

    protected override void OnDeactivate()
    {
        if (Pool is { } pool)
        {
            // Cleared first, so that another deactivation before the return doesn't despawn it
            // twice; the callback keeps the pool in its own variable.
            Pool = null;
            new Sequence().Interval(SecondsBeforeReturn).Call(() => pool.Despawn(this)).For(this);
        }
    }
}

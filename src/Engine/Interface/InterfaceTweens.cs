/*
 * Turns changes to menu parts into tweens: a getter, a setter, the goal and a length in seconds go
 * to Tween.To, which returns the ValueTween handed to the caller. The setters write through the
 * public properties and not to fields, so whatever a property does on a change, such as marking
 * the layout, also happens while the tween runs.
 */
using System.Numerics;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Engine.Interface;

/// <summary>The tweens of menus.</summary>
public static class InterfaceTweens
{
    public static ValueTween MoveTo(this Rectangle target, Vector2 anchoredPosition, float seconds) =>
        Tween.To(target, moved => moved.AnchoredPosition, (moved, now) => moved.AnchoredPosition = now, anchoredPosition, seconds);

    public static ValueTween ResizeTo(this Rectangle target, Vector2 sizeDelta, float seconds) =>
        Tween.To(target, resized => resized.SizeDelta, (resized, now) => resized.SizeDelta = now, sizeDelta, seconds);

    /// <summary>
    /// PreferredSize is (-1, -1) until somebody sets it, and a negative length means the object's
    /// own size. Set a real size first if the tween should start from one.
    /// </summary>
    public static ValueTween ResizeTo(this LayoutElement target, Vector2 preferredSize, float seconds) =>
        Tween.To(target, resized => resized.PreferredSize, (resized, now) => resized.PreferredSize = now, preferredSize, seconds);

    public static ValueTween FadeTo(this AlphaGroup target, float alpha, float seconds) =>
        Tween.To(target, faded => faded.Alpha, (faded, now) => faded.Alpha = now, alpha, seconds);

    public static ValueTween ColorTo(this Graphic target, Color color, float seconds) =>
        Tween.To(target, colored => colored.Color, (colored, now) => colored.Color = now, color, seconds);

    public static ValueTween ValueTo(this Slider target, float value, float seconds) =>
        Tween.To(target, slid => slid.Value, (slid, now) => slid.Value = now, value, seconds);

    /// <summary>Scrolls down or up: 1 is the top.</summary>
    public static ValueTween ScrollTo(this ScrollView target, float verticalPosition, float seconds) =>
        Tween.To(target, scrolled => scrolled.VerticalPosition, (scrolled, now) => scrolled.VerticalPosition = now, verticalPosition, seconds);
}

using Gatehouse.Engine.Interface;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>Moves the sides of rectangles and the contents of scroll views.</summary>
public static class UIExtensions
{
    /// <summary>Sets how far the left side lies inside its anchor; the others alike.</summary>
    public static void SetLeft(this Rectangle rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };

    public static void SetRight(this Rectangle rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };

    public static void SetTop(this Rectangle rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };

    public static void SetBottom(this Rectangle rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };

    /// <summary>A distance along an axis (0 is x, 1 is y) as a part of all that can be scrolled. Nothing, where all is in view.</summary>
    public static float NormalizeScrollDistance(this ScrollView scrollRect, int axis, float distance)
    {
        var hidden = (scrollRect.Content?.SeenFrom(scrollRect.Rectangle).Size[axis] ?? 0) - scrollRect.Rectangle.Size[axis];
        return hidden > 0 ? distance / hidden : 0;
    }

    /// <summary>Where to scroll, from 0 to 1, so that the target lies in the middle, as far as the content allows.</summary>
    public static float GetScrollToCenterPos(this ScrollView scrollRect, Rectangle target)
    {
        var offset = scrollRect.Rectangle.Area.Center.Y - target.SeenFrom(scrollRect.Rectangle).Center.Y;
        return Math.Clamp(scrollRect.VerticalPosition - scrollRect.NormalizeScrollDistance(1, offset), 0, 1);
    }

    public static void ScrollToCenter(this ScrollView scrollRect, Rectangle target) =>
        scrollRect.VerticalPosition = scrollRect.GetScrollToCenterPos(target);
}

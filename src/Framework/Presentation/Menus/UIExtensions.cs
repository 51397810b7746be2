using Gatehouse.Engine.Interface;

namespace Gatehouse.Framework.Presentation.Menus;

public static class UIExtensions
{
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

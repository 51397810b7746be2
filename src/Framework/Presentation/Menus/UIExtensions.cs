using Gatehouse.Engine.Interface;

namespace Gatehouse.Framework.Presentation.Menus;

public static class UIExtensions
{
    /// <summary>Where to scroll, from 0 to 1, so that the target lies in the middle, as far as the content allows.</summary>
    public static float GetScrollToCenterPos(this ScrollView scrollRect, Rectangle target)
    {
        var view = scrollRect.Rectangle;
        var hidden = (scrollRect.Content?.Size.Y ?? 0) - view.Size.Y;
        var offset = view.Area.Center.Y - target.SeenFrom(view).Center.Y;
        return hidden > 0 ? Math.Clamp(scrollRect.VerticalPosition - (offset / hidden), 0, 1) : scrollRect.VerticalPosition;
    }

    public static void ScrollToCenter(this ScrollView scrollRect, Rectangle target) =>
        scrollRect.VerticalPosition = scrollRect.GetScrollToCenterPos(target);
}

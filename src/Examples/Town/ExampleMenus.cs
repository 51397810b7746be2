using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town;

/// <summary>Where the game begins: it leads to the prizes and the sales.</summary>
public sealed class ExampleNavigationMenu : Menu;

/// <summary>The bar that leads to every other screen. It comes from above, and leaves that way.</summary>
public sealed class ExampleMainMenu : Menu
{
    private const float Height = 100;

    protected override Sequence ShowInternal()
    {
        var y = CanvasGroup.Rectangle.AnchoredPosition.Y;
        return UIAnimations.AppearVertical(CanvasGroup, y + Height, y);
    }

    protected override Sequence HideInternal()
    {
        var y = CanvasGroup.Rectangle.AnchoredPosition.Y;
        return UIAnimations.DisappearVertical(CanvasGroup, y, y + Height);
    }
}

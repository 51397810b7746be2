using Gatehouse.Engine.Tweens;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Examples.Town;

/// <summary>Where the game begins: it leads to the prizes and the sales.</summary>
public sealed class ExampleNavigationMenu : Menu;

/// <summary>The bar that leads to every other screen. It comes from above, and leaves that way.</summary>
public sealed class ExampleMainMenu : Menu
{
    private const float Height = 100;

    private float _restY;

    protected override void InitializeInternal() => _restY = CanvasGroup.Rectangle.AnchoredPosition.Y;

    protected override Sequence ShowInternal() => UIAnimations.AppearVertical(CanvasGroup, _restY + Height, _restY);

    protected override Sequence HideInternal() => UIAnimations.DisappearVertical(CanvasGroup, _restY, _restY + Height);
}

using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>The screen that lies below all other menus of a game. It comes and goes at once, unless a game animates it.</summary>
public abstract class MainMenu : Menu
{
    protected override Sequence ShowInternal() => new();

    protected override Sequence HideInternal() => new();

    protected override void ShowInstantlyInternal()
    {
    }

    protected override void HideInstantlyInternal()
    {
    }
}

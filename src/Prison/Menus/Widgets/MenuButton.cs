using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Presentation.Buttons;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>A button that opens a menu. It is away as long as the game has no such menu.</summary>
public sealed class MenuButton : ButtonBase
{
    /// <summary>The menu's name.</summary>
    [Field]
    public string Opens { get; private set; } = "";

    /// <summary>The name of the menu's page; none opens the first one.</summary>
    [Field]
    public string? Page { get; private set; }

    internal void Bind(PrisonMenu? menu)
    {
        Object.Active = menu is not null;
        Clicked += () => menu?.ShowMenu(Page);
    }
}

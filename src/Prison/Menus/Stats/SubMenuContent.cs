using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>A list of the statistics. It takes the place of the page before it.</summary>
public abstract class SubMenuContent : Component
{
    private const float Distance = 140;

    [Field]
    private readonly ScrollView _scrollRect = null!;

    /// <summary>What the menu's title says while the page is open.</summary>
    [Field]
    public string NameKey { get; private set; } = "";

    /// <summary>Leads one page back.</summary>
    [Field]
    public Button CloseButton { get; private set; } = null!;

    public void Show()
    {
        Refresh();
        _scrollRect.VerticalPosition = 1;
        UIAnimations.Rise(Object.Get<AlphaGroup>()!, Distance);
    }

    public void Hide() => Object.Active = false;

    public abstract void Refresh();
}

using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Menus;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>What the player gets for real money, in one long list under tabs.</summary>
public sealed class ShopMenu : PrisonMenu
{
    private const float ScrollTime = 0.5f;

    [Field]
    private readonly ScrollView _scroller = null!;

    [Field]
    private readonly ShopSubMenu[] _subMenus = [];

    [Field]
    private readonly ShopTabButton[] _tabButtons = [];

    [Inject]
    private readonly ShopService _shop = null!;

    private Tween? _scroll;
    private float _scrolledTo = -1;

    /// <summary>The button for more gems lies above the shop as well. Then it only turns to them.</summary>
    public override void ShowMenu(string? page = null)
    {
        base.ShowMenu(page);
        if (IsVisible)
        {
            TurnToPage();
        }
    }

    public void Refresh() => Array.ForEach(_subMenus, static page => page.Refresh());

    /// <summary>Brings a page into the middle, or as near as the list goes. Its tab is lit until the player scrolls on.</summary>
    public void TabTo(Rectangle page)
    {
        _scroll?.Kill();
        _scroll = _scroller.ScrollTo(_scroller.GetScrollToCenterPos(page), ScrollTime).With(Ease.OutBack)
            .Then(() => _scrolledTo = _scroller.VerticalPosition);
        Light(Array.FindIndex(_tabButtons, tab => tab.SubMenuToTab == page));
    }

    protected override void InitializeInternal()
    {
        base.InitializeInternal();
        foreach (var tab in _tabButtons)
        {
            tab.Clicked += () => TabTo(tab.SubMenuToTab);
        }
    }

    protected override void SubscribeToEventsInternal() => _shop.Delivered += Refresh;

    protected override void UnSubscribeToEventsInternal() => _shop.Delivered -= Refresh;

    protected override void PreShow()
    {
        Refresh();
        (_scroller.VerticalPosition, _scrolledTo) = (1, -1);
        TurnToPage();
    }

    protected override void TickInternal(float deltaTime)
    {
        if (_scroll is not { IsPlaying: true } && _scroller.VerticalPosition != _scrolledTo)
        {
            _scrolledTo = _scroller.VerticalPosition;
            Light(FindSeenTab());
        }
    }

    private void TurnToPage()
    {
        if (Array.Find(_tabButtons, tab => tab.SubMenuToTab.Object.Name == Page) is { } tab)
        {
            TabTo(tab.SubMenuToTab);
        }
    }

    /// <summary>The player looks at the last page that begins in the upper third, or above it, and at the first one before he scrolls.</summary>
    private int FindSeenTab()
    {
        var view = _scroller.Rectangle.Area;
        var third = view.Top - (view.Size.Y / 3);
        return _scroller.VerticalPosition >= 1 ? 0 : Array.FindLastIndex(_tabButtons, tab => tab.SubMenuToTab.SeenFrom(_scroller.Rectangle).Top > third);
    }

    private void Light(int lit)
    {
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            _tabButtons[i].SetLit(i == lit);
        }
    }
}

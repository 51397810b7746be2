/*
 * Builds the widgets for the packs of its _type and keeps them up to date. The first Refresh makes
 * them, and later ones reuse them.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Widgets;

namespace Gatehouse.Prison.Menus.Shop;

/// <summary>A page of the shop: all packs of one type.</summary>
public class ShopSubMenu : Component
{
    /// <summary>As the game's data call it.</summary>
    [Field]
    private readonly string _type = "";

    [Field]
    private readonly ShopInAppWidget _widgetPrefab = null!;

    [Inject]
    private readonly PrisonGameStaticModel _gameData = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private ShopInAppWidget[] _widgets = [];

    public virtual void Refresh()
    {
        // While no pack matches, the array stays empty and each Refresh tries again.
        if (_widgets.Length == 0)
        {
            GenerateWidgets();
        }

        // New widgets need this too: SetData fills them, but what the player already owns shows
        // through Refresh.
        Array.ForEach(_widgets, static widget => widget.Refresh());
    }

    private void GenerateWidgets()
    {
        var packs = _gameData.InApps.Values.Where(pack => pack.ShowInShop && pack.Type == _type).ToArray();
        _widgets = new Rows<ShopInAppWidget>(_widgetPrefab, _container).Show(packs, static (widget, pack) => widget.SetData(pack));
    }
}

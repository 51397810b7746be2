using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Presentation.Buttons;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Zones;

/// <summary>The pieces of a room as a row of tabs.</summary>
public sealed class ZoneChildrenWidget : Component
{
    [Field]
    private readonly TabButtonsGroup _childrenContainer = null!;

    /// <summary>The first tab, from which all others are copied.</summary>
    [Field]
    private readonly ZoneButton _childrenPrefab = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private ZoneButton[] _buttons = [];

    /// <summary>The player has chosen another piece.</summary>
    public event Action<ZoneController>? ZoneSelected;

    private Rows<ZoneButton> Rows => field ??= new(_childrenPrefab, _container);

    /// <summary>Shows the pieces of a room, one of them chosen without a word.</summary>
    public void SetData(ZoneController room, ZoneController chosen)
    {
        _buttons = Rows.Show(room.Hierarchy.Children, static (tab, piece) => tab.SetData(piece));
        _childrenContainer.Initialize(IndexOf(chosen));
        Object.Get<ScrollView>()!.HorizontalPosition = 0;
    }

    /// <summary>Does what a click on the tab of a piece does.</summary>
    public void Select(ZoneController piece) => _childrenContainer.Select(IndexOf(piece));

    public void Refresh() => Array.ForEach(_buttons, static button => button.Refresh());

    private int IndexOf(ZoneController piece) => Array.FindIndex(_buttons, button => button.Zone == piece);

    protected override void OnCreate() => _childrenContainer.TabSelected += index => ZoneSelected?.Invoke(_buttons[index].Zone);
}

/*
 * Writes a block's letter into its title and lists its built cells, one CellInfoWidget row for
 * each.
 */
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>A block and the cells that stand in it.</summary>
public sealed class ModuleInfoWidget : Component
{
    [Field]
    private readonly Label _name = null!;

    [Field]
    private readonly CellInfoWidget _cellPrefab = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private Rows<CellInfoWidget> Rows => field ??= new(_cellPrefab, _container);

    public void SetData(ZoneController module, char letter)
    {
        _name.Text = _texts.Format("UI_MODULE_FORMATTED", "UI", letter);
        // CellInfoWidget casts its zone to CellController to get the name, so the filter must let
        // nothing else through. Cells not yet built are left out.
        Rows.Show(module.Hierarchy.Find(static zone => zone is CellController { IsBuilt: true }), static (row, cell) => row.SetData(cell));
    }
}

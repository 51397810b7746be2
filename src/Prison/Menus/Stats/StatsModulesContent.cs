/*
 * Lists the built modules of one sector, a row for each; SetSector has to come before Refresh,
 * which the inherited Show also calls, because Refresh takes the sector as given.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>The blocks of one sector, with their cells.</summary>
public sealed class StatsModulesContent : SubMenuContent
{
    [Field]
    private readonly ModuleInfoWidget _modulePrefab = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private ZoneController? _sector;

    private Rows<ModuleInfoWidget> Rows => field ??= new(_modulePrefab, _container);

    public void SetSector(ZoneController sector) => _sector = sector;

    public override void Refresh()
    {
        var modules = _sector!.Hierarchy.Find(static zone => zone is { ZoneType: ZoneType.Module, IsBuilt: true });
        var letter = 'A';
        // Rows are filled in the order of the list, and unbuilt modules use up no letter: of three
        // with the second unbuilt, the first gets A and the third B.
        Rows.Show(modules, (row, module) => row.SetData(module, letter++));
    }
}

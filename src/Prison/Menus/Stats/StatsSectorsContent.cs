/*
 * Lists the built sectors by danger: Refresh hands what FindSectors returns to the row list, which
 * adds or hides rows to match.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>The sectors that stand.</summary>
public sealed class StatsSectorsContent : SubMenuContent
{
    [Field]
    private readonly SectorInfoWidget _sectorPrefab = null!;

    [Inject]
    private readonly SectorService _sectors = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private Rows<SectorInfoWidget> Rows => field ??= new(_sectorPrefab, _container);

    /// <summary>
    /// The rows follow the order of the enum's values. OfType drops a null, for a danger without a
    /// sector, before IsBuilt is read.
    /// </summary>
    public ZoneController[] FindSectors() =>
        [.. Enum.GetValues<Danger>().Select(_sectors.FindSectorByDanger).OfType<ZoneController>().Where(static sector => sector.IsBuilt)];

    public override void Refresh() => Rows.Show(FindSectors(), static (row, sector) => row.SetData(sector));
}

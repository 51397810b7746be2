using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>The rooms that serve the inmates, one kind after the other.</summary>
public sealed class StatsServicesContent : SubMenuContent
{
    private static readonly ZoneType[] Kinds =
    [
        ZoneType.Infirmary, ZoneType.DinningRoom, ZoneType.PrisonYard, ZoneType.Kitchen, ZoneType.Laundry, ZoneType.Quarter,
        ZoneType.Maintenance, ZoneType.Reception, ZoneType.Office, ZoneType.Bathroom, ZoneType.VisitingRoom,
    ];

    [Field]
    private readonly ServiceInfoWidget _servicePrefab = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private Rows<ServiceInfoWidget> Rows => field ??= new(_servicePrefab, _container);

    public ZoneController[] FindServices() => [.. Kinds.SelectMany(_zones.FindByZoneType).Where(static room => room.IsBuilt)];

    public override void Refresh() => Rows.Show(FindServices(), (row, service) => row.SetData(service, GetNumber(service)));

    /// <summary>None for the only room of its kind, built or not.</summary>
    private int? GetNumber(ZoneController service) =>
        _zones.FindByZoneType(service.ZoneType) is { Count: > 1 } rooms ? rooms.FindAll(static room => room.IsBuilt).IndexOf(service) + 1 : null;
}

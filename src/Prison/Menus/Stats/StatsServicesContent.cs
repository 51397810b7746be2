using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Widgets;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.Stats;

/// <summary>The rooms that serve the prisoners, one kind after the other.</summary>
public sealed class StatsServicesContent : SubMenuContent
{
    [Field]
    private readonly ServiceInfoWidget _servicePrefab = null!;

    [Inject]
    private readonly ZonesSystem _zones = null!;

    [Inject]
    private readonly TextService _texts = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private Rows<ServiceInfoWidget> Rows => field ??= new(_servicePrefab, _container);

    /// <summary>Whatever has a name as a service is one.</summary>
    public ZoneController[] FindServices() =>
        [.. _zones.Find(room => room is { GroupType: ZoneGroupType.Container, IsBuilt: true }
            && _texts.TryGet(ServiceInfoWidget.NameKey(room.ZoneType), "UI") is not null).OrderBy(static room => room.ZoneType)];

    public override void Refresh() => Rows.Show(FindServices(), (row, service) => row.SetData(service, GetNumber(service)));

    /// <summary>None for the only room of its kind, built or not.</summary>
    private int? GetNumber(ZoneController service) =>
        _zones.FindByZoneType(service.ZoneType) is { Count: > 1 } rooms ? rooms.FindAll(static room => room.IsBuilt).IndexOf(service) + 1 : null;
}

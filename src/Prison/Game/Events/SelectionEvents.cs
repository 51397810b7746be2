using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from a tap on the prison.</summary>
public sealed class SelectionEvents(SelectService selection, ZonesSystem zones, BuildMenu buildMenu, ZoneMenu zoneMenu) : IInitializable
{
    public void Initialize() => selection.ZoneSelected += OnZoneSelected;

    /// <summary>Furniture is chosen in its room.</summary>
    private void OnZoneSelected(ZoneView view)
    {
        if (zones.Find(view.Id) is not { GroupType: ZoneGroupType.Container } zone)
        {
            return;
        }

        if (zone.Build.IsBuilding || ZonesBuildIndicatorService.CanBeBuilt(zone))
        {
            buildMenu.Show(zone);
        }
        else if (zone is { IsBuilt: true, ZoneType: not (ZoneType.Sector or ZoneType.Module), Hierarchy.Children.Count: > 0 })
        {
            zoneMenu.Show(zone);
        }
    }
}

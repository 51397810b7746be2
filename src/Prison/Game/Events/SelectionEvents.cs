using Gatehouse.Engine.Wiring;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Menus.Zones;
using Gatehouse.Prison.World.Selection;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Game.Events;

/// <summary>What follows from a tap on the prison.</summary>
public sealed class SelectionEvents(
    SelectService selection, ZonesSystem zones, BuildMenu buildMenu, ZoneMenu zoneMenu) : IInitializable
{
    public void Initialize() => selection.ZoneSelected += OnZoneSelected;

    /// <summary>Furniture is chosen in its room. In a room without any there is nothing to do.</summary>
    private void OnZoneSelected(ZoneView view)
    {
        if (zones.Find(view.Id) is not { GroupType: ZoneGroupType.Container } zone)
        {
            return;
        }

        if (buildMenu.IsFor(zone))
        {
            buildMenu.Show(zone);
        }
        else if (zoneMenu.IsFor(zone))
        {
            zoneMenu.Show(zone);
        }
    }
}

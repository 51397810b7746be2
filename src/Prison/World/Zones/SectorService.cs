using Gatehouse.Prison.World.Slots;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The sectors of the prison, by the danger of their prisoners.</summary>
public sealed class SectorService(ZonesSystem zones)
{
    public List<ZoneController> FindSectorsByDanger(Danger danger) =>
        zones.Find(zone => zone.View is ZoneSectorView sector && sector.DangerType == danger);

    public ZoneController? FindSectorByDanger(Danger danger) => FindSectorsByDanger(danger) is [var first, ..] ? first : null;

    /// <summary>The holes in the walls of those sectors.</summary>
    public List<ScapeSlotView> FindScapeSlots(Danger danger) =>
        [.. FindSectorsByDanger(danger).SelectMany(static sector => sector.View!.Object.GetAllBelow<ScapeSlotView>())];

    /// <summary>A free slot where prisoners of that danger are locked up.</summary>
    public SlotController? FindIsolationSlot(Danger danger) =>
        FindSectorByDanger(danger)?.Slots.FindSlots(static slot => slot is { Type: SlotType.Isolation, IsFree: true }).FirstOrDefault();

    /// <summary>How many prisoners of that danger the built sectors hold.</summary>
    public int GetMaxCapacityByDanger(Danger danger) => FindSectorsByDanger(danger).Sum(static sector => sector.Stats.TotalCapacity);
}

using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Time;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Clothes the prison: one laundry washes for the bathroom of each block.</summary>
public sealed class ClothesService(ZonesSystem zones, TimeService time)
{
    private List<ZoneController>? _bathrooms;

    public ZoneController? LaundryZone => zones.FindFirstByZoneType(ZoneType.Laundry);

    /// <summary>No bathroom takes any more. What was built since the delivery began waits for the next one.</summary>
    public bool IsDeliveryServiceCompleted => _bathrooms is not null && GetNextDelivery() is null;

    /// <summary>The bathroom with most room for clothes.</summary>
    public ZoneController? GetNextDelivery()
    {
        var (next, most) = ((ZoneController?)null, 0);
        foreach (var bathroom in _bathrooms ?? [])
        {
            if (bathroom.Consumable.ConsumableController?.FreeQuantity is { } free && free > most)
            {
                (next, most) = (bathroom, free);
            }
        }

        return next;
    }

    /// <summary>The bathroom of a cell's block.</summary>
    public static ZoneController? FindBathroom(CellController? cell)
    {
        foreach (var zone in cell?.Hierarchy.ParentZone?.Hierarchy.Children ?? [])
        {
            if (zone.ZoneType == ZoneType.Bathroom)
            {
                return zone;
            }
        }

        return null;
    }

    /// <summary>Yesterday's clothes are gone, and washing begins.</summary>
    /// <param name="dangers">Of those who are there to be clothed.</param>
    public void OnLaundryTimeStarts(IEnumerable<Danger> dangers)
    {
        LaundryZone?.Consumable.ConsumableController?.View.LinkedView?.SetClothesType(dangers);

        // Whoever comes back in the middle of the night finds what is washed by then.
        if (!time.HasJumped)
        {
            foreach (var room in FindBuiltBathrooms().Append(LaundryZone))
            {
                room?.Consumable.ConsumableController?.Reset();
            }
        }
    }

    public void OnDeliveryTimeStarts()
    {
        _bathrooms = FindBuiltBathrooms();
        foreach (var bathroom in _bathrooms)
        {
            bathroom.Consumable.ConsumableController?.View.LinkedView?.SetClothesType(bathroom.DangerType);
        }
    }

    public void OnShowerTimeStarts() => FindBuiltBathrooms().ForEach(static bathroom => bathroom.Queue?.Open());

    public void OnShowerTimeEnds() => FindBuiltBathrooms().ForEach(static bathroom => bathroom.Queue?.Close());

    private List<ZoneController> FindBuiltBathrooms() => zones.Find(static zone => zone is { ZoneType: ZoneType.Bathroom, IsBuilt: true });
}

using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The consumables of a room, where it has any.</summary>
public sealed class ZoneConsumableSubController(ZoneController zone)
{
    public ConsumableController? ConsumableController { get; private set; }

    /// <summary>Each prisoner whom the room serves can have a portion.</summary>
    private int MaxQuantity => zone.ZoneType switch
    {
        ZoneType.DinningRoom => CapacityOf(ZoneType.Sector),
        ZoneType.Bathroom => CapacityOf(ZoneType.Module),
        _ => zone.Zones.TotalCapacity,
    };

    /// <summary>When there are more or fewer of them.</summary>
    private string[] Hours => zone.ZoneType switch
    {
        ZoneType.Kitchen => [Activities.Cook, Activities.DeliverFood],
        ZoneType.DinningRoom => [Activities.DeliverFood, Activities.Eat],
        ZoneType.Laundry => [Activities.Laundry, Activities.DeliverClothes],
        ZoneType.Bathroom => [Activities.DeliverClothes, Activities.Shower],
        _ => [],
    };

    /// <summary>What the room serves now.</summary>
    public ConsumableStaticModel? StaticModel =>
        ConsumableController is { } stock ? zone.Zones.Consumables.FindStaticModel(stock.Type) : null;

    /// <summary>What one portion adds to a necesity, with what the furniture of the room adds.</summary>
    public int GetReward(NecesityType need) => (StaticModel?.GetReward(need) ?? 0) + zone.Stats.TotalReward(need);

    public void BindView(ConsumableView? view)
    {
        UnbindView();
        if (view is not null)
        {
            ConsumableController = zone.Zones.Consumables.Spawn(view, () => MaxQuantity, Hours);
        }
    }

    public void UnbindView()
    {
        if (ConsumableController is { } stock)
        {
            zone.Zones.Consumables.Despawn(stock);
            ConsumableController = null;
        }
    }

    /// <summary>How many prisoners the zone of that kind around the room holds.</summary>
    private int CapacityOf(ZoneType type)
    {
        var around = zone.Hierarchy.ParentZone;
        while (around is not null && around.ZoneType != type)
        {
            around = around.Hierarchy.ParentZone;
        }

        return around?.CalculateTotalCapacity() ?? 0;
    }
}

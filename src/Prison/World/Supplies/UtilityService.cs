using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Supplies;

/// <summary>Something that some zones make and others use, all the time. The figures are those of the last refresh.</summary>
public abstract class UtilityService(ZonesSystem zones, Func<ZoneStaticModel, int[]> made, Func<ZoneStaticModel, int[]> used)
{
    /// <summary>What is used, and of how much.</summary>
    public event Action<int, int>? Updated;

    public int Used { get; private set; }

    public int Capacity { get; private set; }

    public int Available => Math.Max(Capacity - Used, 0);

    /// <summary>Whether there is enough left for the zone's next level.</summary>
    public bool HasEnoughFor(ZoneController zone) => Available >= GetFurtherUse(zone);

    /// <summary>How much more the zone uses once it has its next level. A new room brings its first furniture.</summary>
    public int GetFurtherUse(ZoneController zone) =>
        zone.GetNextChange(used(zone.Model.Template)) + (zone.Model.Level > 0 ? 0 : GetUseOfContents(zone));

    /// <summary>Counts anew. Whatever is being built counts as well.</summary>
    public void Refresh()
    {
        (Used, Capacity) = (0, 0);
        foreach (var zone in zones.ZonesInScene)
        {
            if (ZoneStatsSubController.BuiltOrBuilding(zone))
            {
                Used += used(zone.Model.Template).At(zone.Model.Level);
                Capacity += made(zone.Model.Template).At(zone.Model.Level);
            }
        }

        Updated?.Invoke(Used, Capacity);
    }

    private int GetUseOfContents(ZoneController zone) => zone.Hierarchy.Children.Where(static inside => inside.Model.Level > 0)
        .Sum(inside => used(inside.Model.Template).At(inside.Model.Level) + GetUseOfContents(inside));
}

public sealed class EnergyService(ZonesSystem zones)
    : UtilityService(zones, static kind => kind.EnergyGeneration, static kind => kind.EnergyCost);

public sealed class WaterService(ZonesSystem zones)
    : UtilityService(zones, static kind => kind.WaterGeneration, static kind => kind.WaterCost);

/*
 * Keeps a list of builders for each zone under construction and evens the lists out. Builders
 * enter and leave the lists through their Work, which calls AddBuilderToZone and
 * RemoveBuilderFromZone. RedistributeWorkingBuilders first moves builders from fuller zones to
 * emptier ones, then gives a zone to whoever has none.
 */
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Workers.Builders;

/// <summary>Spreads the builders evenly over all zones under construction.</summary>
public sealed class BuildingProcessService
{
    /// <summary>Each zone's builders in the order in which they were sent there.</summary>
    private readonly OrderedDictionary<ZoneController, List<BuilderController>> _buildingZones = [];

    public IReadOnlyCollection<ZoneController> BuildingZones => _buildingZones.Keys;

    /// <summary>
    /// A zone that is known already keeps its list of builders.
    /// </summary>
    public void AddBuildingZone(ZoneController zone) => _buildingZones.TryAdd(zone, []);

    public void RemoveBuildingZone(ZoneController zone) => _buildingZones.Remove(zone);

    public void AddBuilderToZone(BuilderController builder, ZoneController zone)
    {
        AddBuildingZone(zone);
        _buildingZones[zone].Add(builder);
    }

    public void RemoveBuilderFromZone(BuilderController builder, ZoneController zone) =>
        _buildingZones.GetValueOrDefault(zone)?.Remove(builder);

    /// <summary>The last one of those with the most builders.</summary>
    public ZoneController? GetZoneWithHighPopulation() => _buildingZones.Keys.Reverse().MaxBy(CountBuilders);

    /// <summary>The first one of those with the fewest builders.</summary>
    public ZoneController? GetZoneWithLowPopulation() => _buildingZones.Keys.MinBy(CountBuilders);

    public void RedistributeWorkingBuilders(IReadOnlyList<BuilderController> hired)
    {
        // Also keeps the division below from dividing by zero.
        if (_buildingZones.Count == 0)
        {
            return;
        }

        var (minBuilders, rest) = Math.DivRem(hired.Count, _buildingZones.Count);
        // Surplus can travel on: with six builders in A and none in B and C, A sends four to B,
        // and B then sends two to C. Moving changes only the lists, not the dictionary's keys, so
        // the loop stays valid.
        foreach (var builders in _buildingZones.Values)
        {
            RedistributeZoneBuilders(builders, minBuilders, rest > 0 ? minBuilders + 1 : minBuilders);
        }

        foreach (var builder in hired)
        {
            if (builder.Work.WorkingZone is null)
            {
                // The zone is chosen anew for each builder, because every assignment changes the
                // counts.
                builder.Work.AssignBuildingToWork(GetZoneWithLowPopulation()!);
            }
        }
    }

    public void Dispose() => _buildingZones.Clear();

    private int CountBuilders(ZoneController zone) => _buildingZones[zone].Count;

    /// <summary>Sends those who are too many to the first zone that has too few.</summary>
    private void RedistributeZoneBuilders(List<BuilderController> builders, int minBuilders, int maxBuilders)
    {
        var (target, there) = _buildingZones.FirstOrDefault(site => site.Value.Count < minBuilders);
        if (target is null || builders.Count <= minBuilders)
        {
            return;
        }

        // A copy, since each move removes a builder from the list itself.
        var present = builders.ToArray();
        for (var i = minBuilders; i < present.Length; i++)
        {
            // Five builders in A and none in B give a minimum of 2 and a maximum of 3. The third
            // and fourth go because B is still below 2, the fifth because he is above the maximum:
            // A keeps 2, B gets 3.
            if (i >= maxBuilders || there.Count < minBuilders)
            {
                SwipeBuilder(present[i], target);
            }
        }
    }

    private static void SwipeBuilder(BuilderController builder, ZoneController zone)
    {
        builder.Work.UnassignBuildingToWork();
        builder.Work.AssignBuildingToWork(zone);
    }
}

using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

/// <summary>What a zone and all that lies in it come to. Whatever does not count by itself hides what lies in it.</summary>
/// <remarks>A wing stands for its cells: showers, yards and dining rooms in it speak for themselves.</remarks>
public sealed class ZoneStatsSubController(ZoneController zone)
{
    public int TotalCapacity => Sum(zone, Built, static (kind, _) => kind.Capacity);

    /// <summary>How many prisoners live there.</summary>
    public int TotalPrisoners =>
        zone is CellController cell ? cell.Prisoners.Count : zone.Hierarchy.Children.Sum(static child => child.Stats.TotalPrisoners);

    public int TotalEnergyGenerated => Sum(zone, Built, static (kind, level) => kind.EnergyGeneration.At(level));

    public float TotalUsageDuration => Sum(zone, Built, static (kind, level) => kind.UsageDuration.At(level));

    public float TotalDetectionReward => Sum(zone, Built, static (kind, level) => kind.DetectionReward.At(level));

    public float TotalSpeedReward => Sum(zone, Built, static (kind, level) => kind.SpeedReward.At(level));

    public int TotalEnergyCost => Sum(zone, BuiltOrBuilding, static (kind, level) => kind.EnergyCost.At(level));

    public int TotalWaterCost => Sum(zone, BuiltOrBuilding, static (kind, level) => kind.WaterCost.At(level));

    public int TotalWaterGenerated => Sum(zone, BuiltOrBuilding, static (kind, level) => kind.WaterGeneration.At(level));

    public int TotalAttackReward => Sum(zone, BuiltOrBuilding, static (kind, level) => kind.AttackReward.At(level));

    public int TotalHPReward => Sum(zone, BuiltOrBuilding, static (kind, level) => kind.HpReward.At(level));

    /// <summary>Whatever is still being built inside the zone earns nothing yet.</summary>
    public double TotalMoneyReward
    {
        get
        {
            if (!BuiltOrBuilding(zone))
            {
                return 0;
            }

            var sum = zone.Model.Template.MoneyReward.At(zone.Model.Level);
            foreach (var child in zone.Hierarchy.Children)
            {
                sum += child.IsBuilt ? child.Stats.TotalMoneyReward : 0;
            }

            return sum;
        }
    }

    public int TotalReward(NecesityType need) => Sum(zone, BuiltOrBuilding, (kind, level) => kind.GetReward(need).At(level));

    /// <summary>The first furniture of a room counts from the beginning of the work.</summary>
    internal static bool BuiltOrBuilding(ZoneController zone) =>
        zone.Build.IsBuilding || (zone.Model.Level > 0 && (zone.Hierarchy.ParentZone is not { } parent || BuiltOrBuilding(parent)));

    private static bool Built(ZoneController zone) => zone.IsBuilt;

    private static T Sum<T>(ZoneController zone, Func<ZoneController, bool> counts, Func<ZoneStaticModel, int, T> read)
        where T : struct, System.Numerics.INumber<T>
    {
        if (!counts(zone))
        {
            return default;
        }

        var sum = read(zone.Model.Template, zone.Model.Level);
        foreach (var child in zone.Hierarchy.Children)
        {
            sum += zone.IsWing && !child.IsWing && child is not CellController ? default : Sum(child, counts, read);
        }

        return sum;
    }
}

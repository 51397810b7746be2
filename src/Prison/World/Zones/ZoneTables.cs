using System.Numerics;
using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

public static class ZoneTables
{
    /// <summary>The entry for a level of a table that begins with level 1. The last one holds for all further levels.</summary>
    public static T At<T>(this T[] table, int level)
        where T : struct =>
        table.Length == 0 ? default : table[Math.Clamp(level - 1, 0, table.Length - 1)];

    /// <summary>What the next level adds to a value. Before the zone stands, nothing of it counts.</summary>
    public static T GetNextChange<T>(this ZoneController zone, T[] table)
        where T : struct, INumber<T>
    {
        var level = zone.Model.Level;
        return zone.Model.IsAtMaxLevel ? T.Zero : table.At(level + 1) - (zone.IsBuilt ? table.At(level) : T.Zero);
    }

    /// <summary>What one use of such a zone adds to a necesity, by level.</summary>
    public static int[] GetReward(this ZoneStaticModel kind, NecesityType need) => need switch
    {
        NecesityType.Hunger => kind.HungerReward,
        NecesityType.Hygiene => kind.HygieneReward,
        NecesityType.Security => kind.SecurityReward,
        NecesityType.Fun => kind.FunReward,
        NecesityType.Health => kind.HealthReward,
        NecesityType.Comfort => kind.ComfortReward,
        _ => [],
    };
}

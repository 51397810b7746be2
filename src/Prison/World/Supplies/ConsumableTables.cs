/*
 * Tells which supplies are food, and picks the reward from a supply's static data that belongs to
 * a given need.
 */
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.World.Supplies;

public static class ConsumableTables
{
    /// <summary>
    /// FoodService finds its stocks by this and ignores a choice of any other type, so a new food
    /// must be listed here.
    /// </summary>
    public static bool IsFood(this ConsumableType type) => type is ConsumableType.FoodLow or ConsumableType.FoodMid or ConsumableType.FoodHigh;

    /// <summary>What one portion adds to a necesity.</summary>
    public static int GetReward(this ConsumableStaticModel supply, NecesityType need) => need switch
    {
        NecesityType.Hunger => supply.HungerReward,
        NecesityType.Hygiene => supply.HygieneReward,
        NecesityType.Security => supply.SecurityReward,
        NecesityType.Fun => supply.FunReward,
        NecesityType.Health => supply.HealthReward,
        NecesityType.Comfort => supply.ComfortReward,
        _ => 0,
    };
}

using System.Globalization;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Supplies;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>Tells what a portion of food or clothes does for whoever gets it.</summary>
public sealed class ConsumableStatsGenerator(ColorLibrary colors)
{
    private static readonly NecesityType[] Needs =
        [NecesityType.Health, NecesityType.Hygiene, NecesityType.Fun, NecesityType.Security, NecesityType.Hunger, NecesityType.Comfort];

    /// <summary>What the portion gives by itself.</summary>
    public List<StatLine> GetStats(ConsumableStaticModel supply) =>
        [.. Needs.Where(need => supply.GetReward(need) != 0).Select(need => Line(need, supply.GetReward(need), isBetter: false))];

    /// <summary>What the room serves now: its price, and what it gives together with the furniture, in green where that adds something.</summary>
    public List<StatLine> GetTotalStats(ZoneController room)
    {
        var lines = new List<StatLine>();

        // Nobody pays for clothes.
        if (room is { ZoneType: not ZoneType.Laundry, Consumable.StaticModel: { MoneyCost: not 0 and var cost } })
        {
            lines.Add(new StatLine("icon_money", colors.Paint("StatDisplayerRed", (-cost).ToString(CultureInfo.InvariantCulture))));
        }

        lines.AddRange(Needs.Where(need => room.Consumable.GetReward(need) != 0)
            .Select(need => Line(need, room.Consumable.GetReward(need), isBetter: room.Stats.TotalReward(need) > 0)));
        return lines;
    }

    private StatLine Line(NecesityType need, int reward, bool isBetter)
    {
        var text = reward.ToCommaSeparated();
        return new StatLine(
            $"icon_{need.ToString().ToLowerInvariant()}",
            reward < 0 ? colors.Paint("StatDisplayerRed", text) : isBetter ? colors.Paint("StatDisplayerGreen", text) : text);
    }
}

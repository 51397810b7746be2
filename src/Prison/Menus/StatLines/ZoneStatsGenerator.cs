/*
 * Turns the figures of a zone into StatLines for menus. The Generate methods choose which lines a
 * list gets and in what order. Names, necessities and resources go through CreateStat, which maps
 * a StatType to an icon, a figure and the change at the next level; build costs and guards write
 * theirs directly. Line and Painted join the figure from Write with the coloured change from
 * WriteChange. Nothing is kept between calls: levels, totals and income are read anew from the
 * zone and the services.
 */
using System.Numerics;
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.People;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>Tells what a zone gives and takes, and in green or red what its next level changes about that.</summary>
public sealed class ZoneStatsGenerator(TextService texts, ColorLibrary colors, PeopleSystem people, ProfitsService profits, ProfitsCalculatorService calculator)
{
    /// <summary>Guards gain parts of a metre a second, which would read as nothing.</summary>
    private const float SpeedShown = 10;

    /// <summary>From here on two digits no longer do.</summary>
    private const float FirstWhole = 99.5f;

    /// <summary>
    /// These names pick the sprite and also the colour, both in StatDisplayer and in Name and
    /// Painted, so a new name needs an entry in both libraries.
    /// </summary>
    private const string Health = "icon_health";
    private const string Hygiene = "icon_hygiene";
    private const string Fun = "icon_fun";
    private const string Security = "icon_security";
    private const string Hunger = "icon_hunger";
    private const string Comfort = "icon_comfort";
    private const string Capacity = "icon_capacity";
    private const string Attack = "icon_attack";
    private const string HitPoints = "icon_hp";
    private const string Detection = "icon_detection";
    private const string Speed = "icon_speed";
    private const string Duration = "icon_clock";
    private const string Money = "icon_money";
    private const string Energy = "icon_energy";
    private const string Water = "icon_water";

    /// <summary>What the zone is good for.</summary>
    public List<StatLine> GenerateNameStats(ZoneController zone) =>
        [.. zone.Model.Template.NecessityStats.Select(stat => CreateStat(stat, zone)).OfType<StatLine>()];

    /// <summary>What it takes to run the zone.</summary>
    public List<StatLine> GenerateBuildCostsStats(ZoneController zone)
    {
        var lines = new List<StatLine>();
        AddIfAny(Energy, zone.Zones.Energy.GetFurtherUse(zone));
        AddIfAny(Water, zone.Zones.Water.GetFurtherUse(zone));
        return lines;

        // Hides the class's generic AddIfAny inside this method. No change is handed to Line, so a
        // cost of 12 reads as a plain 12, and a cost of zero gets no line.
        void AddIfAny(string icon, int cost)
        {
            if (cost != 0)
            {
                lines.Add(Line(icon, cost));
            }
        }
    }

    /// <summary>What the zone does for people and for the prison.</summary>
    public List<StatLine> GenerateNecessitiesStats(ZoneController zone)
    {
        // The order of the calls is the order of the lines. Type and table belong together: the
        // table decides whether there is a line, CreateStat what it says.
        var (lines, kind) = (new List<StatLine>(), zone.Model.Template);
        AddIfAny(lines, zone, StatType.UsageDuration, kind.UsageDuration);
        // The template decides whether money gets a line, but the figure shown is the total from
        // the zone's Stats.
        AddIfAny(lines, zone, StatType.MoneyReward, kind.MoneyReward);
        AddIfAny(lines, zone, StatType.Health, kind.HealthReward);
        AddIfAny(lines, zone, StatType.Hygiene, kind.HygieneReward);
        AddIfAny(lines, zone, StatType.Fun, kind.FunReward);
        AddIfAny(lines, zone, StatType.Security, kind.SecurityReward);
        AddIfAny(lines, zone, StatType.Hungry, kind.HungerReward);
        AddIfAny(lines, zone, StatType.Comfort, kind.ComfortReward);
        AddIfAny(lines, zone, StatType.EnergyGenerated, kind.EnergyGeneration);
        AddIfAny(lines, zone, StatType.WaterGenerated, kind.WaterGeneration);
        AddIfAny(lines, zone, StatType.Attack, kind.AttackReward);
        AddIfAny(lines, zone, StatType.HP, kind.HpReward);
        AddIfAny(lines, zone, StatType.Detection, kind.DetectionReward);
        AddIfAny(lines, zone, StatType.Speed, kind.SpeedReward);
        return lines;
    }

    /// <summary>What the room around the zone comes to. Only cells earn, by everybody who lives there.</summary>
    public List<StatLine> GenerateResourcesStats(ZoneController zone)
    {
        // Without a parent zone, room is null and comparisons with null are false, so the energy
        // and water lines then depend on the next change alone.
        var (kind, room) = (zone.Model.Template, zone.Hierarchy.ParentZone?.Stats);
        var lines = new List<StatLine>();
        if (room?.TotalEnergyCost > 0 || room?.TotalEnergyGenerated > 0 || zone.GetNextChange(kind.EnergyCost) != 0)
        {
            lines.Add(CreateStat(StatType.ParentEnergyReward, zone)!.Value);
        }

        if (room?.TotalWaterCost > 0 || room?.TotalWaterGenerated > 0 || zone.GetNextChange(kind.WaterCost) != 0)
        {
            lines.Add(CreateStat(StatType.ParentWaterReward, zone)!.Value);
        }

        // The pattern fails for a missing parent, for a room that is no cell and for an empty
        // cell. Insert puts the income above energy and water, which may already be in the list.
        if (zone.Hierarchy.ParentZone is CellController { Prisoners.Count: > 0 })
        {
            lines.Insert(0, CreateStat(StatType.ParentMoneyReward, zone)!.Value);
        }

        return lines;
    }

    /// <summary>How good the guards are, in green where their quarters make them better.</summary>
    public List<StatLine> GenerateGuardsStats(ZoneController zone)
    {
        // Without a guard model the own values count as 0 and the bonuses stand alone. The casts
        // cut fractions: 120.7 health and a bonus of 15 give 135. Speed gets no own value, so a
        // bonus of 0.25 reads as 2.5.
        var (stats, guard) = (zone.Stats, people.FindStaticModel(PeopleType.Guard));
        return
        [
            Guards(HitPoints, (int)(guard?.MaxHealth ?? 0), stats.TotalHPReward),
            Guards(Speed, 0, stats.TotalSpeedReward * SpeedShown),
            Guards(Detection, (int)(guard?.DetectionRange ?? 0), stats.TotalDetectionReward),
            Guards(Attack, (int)(guard?.Dps ?? 0), stats.TotalAttackReward),
        ];

        // Own value and bonus go into one sum, so the colour is the one sign that there is a
        // bonus.
        StatLine Guards(string icon, float own, float bonus) =>
            new(icon, bonus > 0 ? colors.Paint("StatDisplayerGreen", Write(own + bonus)) : Write(own + bonus));
    }

    /// <returns>None for what is no figure of a zone.</returns>
    public StatLine? CreateStat(StatType type, ZoneController zone)
    {
        var (kind, stats, room) = (zone.Model.Template, zone.Stats, zone.Hierarchy.ParentZone?.Stats);
        // The parent arms for energy and water look at level 1 to tell whether this kind of zone
        // generates, so the choice is the same at whatever level it stands: a generator shows what
        // the room makes, anything else what the room uses. They call GetNextChange and not
        // ChangeOf, because the figure is the room's and a zone at level 0 still has a change to
        // show beside it.
        return type switch
        {
            StatType.CapacityName => Name(Capacity, "UI_CAPACITY_STAT"),
            StatType.HealthName => Name(Health, "UI_HEALTH_STAT"),
            StatType.HygieneName => Name(Hygiene, "UI_HYGIENE_STAT"),
            StatType.FunName => Name(Fun, "UI_FUN_STAT"),
            StatType.SecurityName => Name(Security, "UI_SECURITY_STAT"),
            StatType.HungryName => Name(Hunger, "UI_HUNGRY_STAT"),
            StatType.ComfortName => Name(Comfort, "UI_COMFORT_STAT"),
            StatType.Health => Own(zone, Health, kind.HealthReward),
            StatType.Hygiene => Own(zone, Hygiene, kind.HygieneReward),
            StatType.Fun => Own(zone, Fun, kind.FunReward),
            StatType.Security => Own(zone, Security, kind.SecurityReward),
            StatType.Hungry => Own(zone, Hunger, kind.HungerReward),
            StatType.Comfort => Own(zone, Comfort, kind.ComfortReward),
            StatType.Attack => Own(zone, Attack, kind.AttackReward),
            StatType.HP => Own(zone, HitPoints, kind.HpReward),
            StatType.Detection => Own(zone, Detection, kind.DetectionReward),
            StatType.Speed => Own(zone, Speed, Array.ConvertAll(kind.SpeedReward, static speed => speed * SpeedShown)),
            StatType.Energy => Own(zone, Energy, kind.EnergyCost, isCost: true),
            StatType.Water => Own(zone, Water, kind.WaterCost, isCost: true),
            StatType.EnergyGenerated => Painted(Energy, kind.EnergyGeneration.At(zone.Model.Level), ChangeOf(zone, kind.EnergyGeneration)),
            StatType.WaterGenerated => Painted(Water, kind.WaterGeneration.At(zone.Model.Level), ChangeOf(zone, kind.WaterGeneration)),
            StatType.TotalEnergy => Total(zone, Energy, stats.TotalEnergyCost),
            StatType.TotalWater => Total(zone, Water, stats.TotalWaterCost),
            StatType.UsageDuration => GetUsageDuration(zone),
            StatType.MoneyReward => Line(Money, stats.TotalMoneyReward, zone.GetNextChange(kind.MoneyReward)),
            StatType.ParentMoneyReward => GetRoomIncome(zone),
            StatType.ParentEnergyReward => kind.EnergyGeneration.At(1) > 0
                ? Painted(Energy, room?.TotalEnergyGenerated ?? 0, zone.GetNextChange(kind.EnergyGeneration))
                : Painted(Energy, room?.TotalEnergyCost ?? 0, zone.GetNextChange(kind.EnergyCost), isCost: true),
            StatType.ParentWaterReward => kind.WaterGeneration.At(1) > 0
                ? Painted(Water, room?.TotalWaterGenerated ?? 0, zone.GetNextChange(kind.WaterGeneration))
                : Painted(Water, room?.TotalWaterCost ?? 0, zone.GetNextChange(kind.WaterCost), isCost: true),
            _ => null,
        };
    }

    /// <summary>
    /// Tests the table at this level and the next, so a reward that starts later gets its line
    /// early: 0 now and 4 at the next level is enough. The type must have an arm in CreateStat, or
    /// Value throws on null.
    /// </summary>
    private void AddIfAny<T>(List<StatLine> lines, ZoneController zone, StatType type, T[] table)
        where T : struct, INumber<T>
    {
        if (table.At(zone.Model.Level) != T.Zero || table.At(zone.Model.Level + 1) != T.Zero)
        {
            lines.Add(CreateStat(type, zone)!.Value);
        }
    }

    private StatLine Name(string icon, string key) => new(icon, colors.Paint(icon, texts.Get(key, "UI")));

    /// <summary>As the statistics and the cash box count it.</summary>
    private StatLine GetRoomIncome(ZoneController zone)
    {
        // Figure and change are both for the whole room: a rise of 2 per inmate, 3 inmates and a
        // multiplier of 1.5 make a change of 9. A room that is no cell counts 0 inmates and so
        // shows no change; without a room the income is 0 as well.
        var (room, multiplier) = (zone.Hierarchy.ParentZone, profits.TotalMultiplier);
        var inmates = (room as CellController)?.Prisoners.Count ?? 0;
        return Line(
            Money,
            room is null ? 0 : calculator.CalculateIncomeFromZone(room) * multiplier,
            zone.GetNextChange(zone.Model.Template.MoneyReward) * inmates * multiplier);
    }

    /// <summary>What furniture takes off the uses of its neighbours counts as theirs.</summary>
    private StatLine GetUsageDuration(ZoneController zone)
    {
        var table = zone.Model.Template.UsageDuration;
        // A negative own value is time the furniture takes off and is shown as it is: -2 reads
        // -2.0s. Otherwise the duration comes from the zone's Jobs and not from the table. The
        // change counts as a cost, so -0.5 is green.
        var (own, change) = (table.At(zone.Model.Level), ChangeOf(zone, table));
        return new StatLine(Duration, $"{Write(own < 0 ? own : zone.Jobs.Duration)}s{WriteChange(Write(change), change, isCost: true)}");

        // Hides the class's Write here, so seconds keep one decimal instead of two significant
        // digits.
        static string Write(float seconds) => seconds.ToCommaSeparated("N1");
    }

    /// <summary>Before the first level it is what that one brings.</summary>
    private StatLine Own<T>(ZoneController zone, string icon, T[] table, bool isCost = false)
        where T : struct, INumber<T> => Line(icon, table.At(zone.Model.Level), ChangeOf(zone, table), isCost);

    /// <summary>
    /// A change left out is zero, for which WriteChange returns nothing, so the figure stands
    /// alone.
    /// </summary>
    private StatLine Line<T>(string icon, T now, T change = default, bool isCost = false)
        where T : struct, INumber<T> =>
        new(icon, Write(now) + WriteChange(Write(change), change, isCost));

    /// <summary>
    /// At level 0 the total gets a plus, so 12 reads +12; from level 1 on it reads 12. No change
    /// follows it.
    /// </summary>
    private static StatLine Total(ZoneController zone, string icon, int cost) => new(icon, (zone.Model.Level == 0 ? "+" : "") + Write(cost));

    /// <summary>What is made, and what a whole room uses, wears the colour of its kind.</summary>
    private StatLine Painted(string icon, int now, int change, bool isCost = false) =>
        new(icon, colors.Paint(icon, Write(now)) + WriteChange(Write(change), change, isCost));

    /// <summary>Less of a cost is as good as more of anything else.</summary>
    private string WriteChange<T>(string text, T change, bool isCost)
        where T : struct, INumber<T> =>
        change == T.Zero ? ""
            : colors.Paint(change > T.Zero != isCost ? "StatDisplayerGreen" : "StatDisplayerRed", (change > T.Zero ? " +" : " ") + text);

    /// <summary>
    /// At level 0 Own already shows the first level's value, so a change beside it would count that
    /// level twice: a first level of 5 reads 5, not 5 +5.
    /// </summary>
    private static T ChangeOf<T>(ZoneController zone, T[] table)
        where T : struct, INumber<T> => zone.Model.Level == 0 ? T.Zero : zone.GetNextChange(table);

    /// <summary>
    /// The type picks the format, so money has to come as double to get its unit. Floats below 99.5
    /// keep two significant digits: 2.54 reads 2.5. From 99.5 on rounding would reach 100, which G2
    /// writes as 1E+02, so N0 takes over and 250.4 reads 250.
    /// </summary>
    private static string Write<T>(T value) => value switch
    {
        double money => money.ToShortUnitWithUnits(),
        float part => part.ToCommaSeparated(part < FirstWhole ? "G2" : "N0"),
        int whole => whole.ToCommaSeparated(),
        _ => $"{value}",
    };
}

/*
 * Holds game-data.json to the rules that the game's balance and its tables rest on. xUnit makes a
 * new instance for each test, which reads the content twice: as a raw JSON tree and as the records
 * the game works with. The tree serves where the written form counts, such as the length of a
 * table or a member no record takes; the records serve where types, levels and links between
 * entries count. Read fills the records and also yields the prisons for the theory.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.World.Zones;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Prison.Tests.Data;

/// <summary>What the designers' data must keep, whoever edits it.</summary>
public sealed class GameDataTests
{
    /// <summary>
    /// People are keyed by the whole id, as in PRISON_00_CHEF, while zones carry the short forms
    /// P00 and P01.
    /// </summary>
    private const string First = "PRISON_00";
    private const string Second = "PRISON_01";
    /// <summary>
    /// Lower than the factor for prices, so zones of the second prison cost more in relation to
    /// what they earn.
    /// </summary>
    private const int SecondMoney = 80;
    private const int SecondPrices = 90;
    private const int SecondBuildTimes = 2;

    private readonly JObject _file = (JObject)DataFile.Read(ContentFolder.Find(), "game-data.json")["gameData"]!;
    private readonly PrisonGameStaticModel _data = Read();

    /// <summary>All there are: a new one is told what it lacks.</summary>
    public static TheoryData<string> Prisons => [.. Read().PrisonLevels.Keys];

    private IEnumerable<ZoneStaticModel> Rooms => _data.Zones.Values.Where(zone => zone.GroupType == ZoneGroupType.Container);

    private IEnumerable<ZoneStaticModel> Furniture => _data.Zones.Values.Where(zone => zone.GroupType == ZoneGroupType.Element);

    /// <summary>The data as the game has it.</summary>
    internal static PrisonGameStaticModel Read()
    {
        var json = new JsonSystem();
        // No preferences are given, so filling the model must not need them.
        var data = new PrisonGameStaticModel(json, preferences: null!);
        try
        {
            // The wrapper stands for the outermost object of the file, and the model inside it is
            // filled in place, which is why it can be returned afterwards.
            json.PopulateObject(File.ReadAllText(ContentFolder.Find().PathOf("game-data.json")), new { GameData = data });
            return data;
        }
        catch (JsonException error)
        {
            throw new DataFileException($"game-data.json: {error.Message}");
        }
    }

    [Fact]
    public void A_zone_says_what_it_is() => Mistakes.AssertNone(
        from zone in _data.Zones.Values
        where zone.GroupType == ZoneGroupType.Unknown || zone.ZoneType == ZoneType.Unkown
        select $"game-data.json: {zone.Id} lacks its groupType or its zoneType");

    [Fact]
    public void Every_value_of_the_file_has_its_place_in_a_record()
    {
        // Writes the records back to JSON and looks for what got lost. Only members of the file
        // are walked, so those the records add don't count, and numbers are compared as floats, so
        // that 1 and 1.0 are the same.
        Assert.Empty(Lost(_file, JObject.Parse(new JsonSystem().SerializeObject(_data))));
        Assert.Same(_data.Zones, _data.Furnitures);
        // Both sections share one dictionary, so an id used in both would overwrite an entry and
        // leave the count one short.
        Assert.Equal(_file["zones"]!.Count() + _file["furnitures"]!.Count(), _data.Zones.Count);
    }

    [Fact]
    public void Rooms_have_one_level_that_takes_time_and_furniture_changes_at_once()
    {
        // A room may be ready at once only if it is free: cost 0 with duration 0 passes, cost 100
        // with duration 0 doesn't.
        Assert.All(Rooms, room => Assert.True(room.MaxLevel == 1 && (room.BuildDuration.At(1) > 0 || room.MoneyCost.At(1) == 0), room.Id));
        Assert.All(Furniture, piece => Assert.True(piece.MaxLevel is > 0 and <= 5 && piece.BuildDuration.All(seconds => seconds == 0), piece.Id));
    }

    [Fact]
    public void Tables_by_level_are_whole_and_neither_prices_nor_rewards_fall()
    {
        foreach (var zone in _file["zones"]!.Concat(_file["furnitures"]!).Select(entry => (JObject)entry.First!))
        {
            var levels = (int)zone["maxLevel"]!;
            // Only tables that begin with a number are looked at. In an empty one First is null,
            // the pattern fails and it is passed over.
            foreach (var table in zone.Properties().Where(member => member.Value is JArray { First.Type: JTokenType.Integer or JTokenType.Float }))
            {
                var values = table.Value.Values<double>().ToArray();
                // With a maxLevel of 5 a table has either one value or five; four would fail.
                Assert.True(values.Length == 1 || values.Length == levels, table.Path);
                if (table.Name.EndsWith("Cost", StringComparison.Ordinal) || table.Name.EndsWith("Reward", StringComparison.Ordinal))
                {
                    // Compares with a sorted copy, so equal neighbours pass: 10, 10, 20 is in
                    // order, 10, 20, 15 is not.
                    Assert.True(values.SequenceEqual(values.Order()), table.Path);
                }
            }
        }
    }

    /// <summary>What they lack is asked for only now and then.</summary>
    [Fact]
    public void Tables_of_visitors_and_of_dirt_are_whole()
    {
        Assert.All(_data.Boosters.Values, static visitor => Assert.All(
            [visitor.MinAmount, visitor.MaxAmount, visitor.MinSpawnDelay, visitor.MaxSpawnDelay], table => Assert.Equal(visitor.Probabilities.Length, table.Length)));
        Assert.All(_data.Garbages.Values, static dirt => Assert.Equal(dirt.Levels, dirt.LevelsThreshold.Length));
    }

    [Fact]
    public void Only_cells_hold_inmates_and_only_they_and_their_furniture_earn()
    {
        ZoneType[] inCells = [ZoneType.Cell, ZoneType.Bed, ZoneType.Toilet, ZoneType.Bookshelf, ZoneType.Lamp];
        // The two conditions differ only if one holds without the other, so this finds a cell with
        // no capacity as well as another zone that has some. Rewards are checked the same way, at
        // the top level.
        Assert.Empty(_data.Zones.Values.Where(zone => (zone.ZoneType == ZoneType.Cell) != (zone.Capacity > 0)).Select(zone => zone.Id));
        Assert.Empty(_data.Zones.Values.Where(zone => inCells.Contains(zone.ZoneType) != (zone.MoneyReward.At(zone.MaxLevel) > 0)).Select(zone => zone.Id));
    }

    [Theory]
    [MemberData(nameof(Prisons))]
    public void A_prison_has_all_that_it_needs(string prison)
    {
        string[] supplies = ["FOODLOW", "FOODMID", "FOODHIGH", "CLOTH"];
        // Leaves out the enum's first name, the one with the lowest value, and builds ids such as
        // PRISON_00_BUILDER and PRISON_00_FOODLOW.
        string[] wanted = [.. Enum.GetNames<PeopleType>().Skip(1).Concat(supplies).Select(kind => $"{prison}_{kind}".ToUpperInvariant())];
        string[] found = [.. _data.People.Keys.Concat(_data.Consumables.Keys).Where(id => id.StartsWith(prison, StringComparison.Ordinal))];
        // Compared both ways, so an id misspelt after its prefix shows up twice: as one that is
        // lacking and as one nobody asks for.
        Mistakes.AssertNone(wanted.Except(found).Select(static id => $"game-data.json has no \"{id}\""));
        Mistakes.AssertNone(found.Except(wanted).Select(static id => $"game-data.json: nobody asks for \"{id}\""));
        Assert.Contains(prison, _data.Garbages);
        Assert.True(_data.PrisonLevels[prison].SentenceDays.Length > 0, "sentence_days is missing");
        Assert.True(_data.PrisonLevels[prison].IsolationHours.Length > 0, "isolation_hours is missing");

        var level = DataFile.Read(ContentFolder.Find(), $"scenes/levels/{_data.PrisonLevels[prison].SceneName}.json");
        // Finds the zones placed at any depth of the scene. An id unknown to the data yields null,
        // which OfType drops, and each template counts once however often it is placed.
        var zones = level.Descendants().OfType<JProperty>().Where(member => member.Name == "templateId")
            .Select(member => _data.Zones.GetValueOrDefault((string)member.Value!)).OfType<ZoneStaticModel>().Distinct().ToArray();
        Assert.Equal(zones.Count(zone => zone.ZoneType == ZoneType.Sector), zones.Count(zone => zone.ZoneType == ZoneType.DinningRoom));

        // How many engines a prison has stands in its level. One at its top level must at least do for one zone of each kind.
        Assert.True(zones.Max(zone => zone.EnergyGeneration.At(zone.MaxLevel)) >= zones.Sum(zone => zone.EnergyCost.At(zone.MaxLevel)));
        Assert.True(zones.Max(zone => zone.WaterGeneration.At(zone.MaxLevel)) >= zones.Sum(zone => zone.WaterCost.At(zone.MaxLevel)));
    }

    [Fact]
    public void The_first_prison_can_afford_its_first_steps()
    {
        var (cook, cell) = (_data.People[$"{First}_CHEF"], _data.Zones["P00_CELL"]);
        Assert.Equal((1, 1, 0), (_data.People[$"{First}_BUILDER"].InitialAmount, _data.People[$"{First}_GUARD"].InitialAmount, cook.InitialAmount));
        // The starting money must pay for a bookshelf, a cook and a cell together, as no cook is
        // there at the start.
        Assert.True(_data.PrisonLevels[First].InitialMoney >= _data.Zones["P00_BOOKSHELF"].MoneyCost.At(1) + cook.InitialMoney + cell.MoneyCost.At(1));
        Assert.True(cook.InitialMoney <= cell.MoneyCost.At(1));
    }

    [Fact]
    public void The_second_prison_is_the_first_with_larger_numbers()
    {
        // Deviations are gathered and asserted once at the end, so a single run lists them all.
        var mistakes = new List<string>();
        var (first, second) = (_data.PrisonLevels[First], _data.PrisonLevels[Second]);
        Compare(Second, Scaled(SecondMoney, first.BaseHourlyMoney, first.InitialMoney), [second.BaseHourlyMoney, second.InitialMoney]);
        foreach (var person in _data.People.Values.Where(person => person.Id.StartsWith(First, StringComparison.Ordinal)))
        {
            // A person must have a counterpart, since the indexer is used; a zone without one is
            // passed over below.
            var same = _data.People[person.Id.Replace(First, Second, StringComparison.Ordinal)];
            Compare(same.Id, Scaled(SecondMoney, person.InitialMoney, person.HourlyMoney, person.FinalMoney), [same.InitialMoney, same.HourlyMoney, same.FinalMoney]);
        }

        foreach (var zone in _data.Zones.Values.Where(zone => zone.Id.StartsWith("P00", StringComparison.Ordinal)))
        {
            if (_data.Zones.TryGetValue(zone.Id.Replace("P00", "P01", StringComparison.Ordinal), out var same))
            {
                Compare(same.Id, Scaled(SecondMoney, zone.MoneyReward), same.MoneyReward);
                Compare(same.Id, Scaled(SecondPrices, zone.MoneyCost), same.MoneyCost);
                // Build times are doubled exactly, without the rounding that money gets.
                Compare(same.Id, zone.BuildDuration.Select(seconds => seconds * SecondBuildTimes), same.BuildDuration);
            }
        }

        Mistakes.AssertNone(mistakes);

        void Compare<T>(string id, IEnumerable<T> wanted, T[] found)
        {
            if (!found.SequenceEqual(wanted))
            {
                mistakes.Add($"game-data.json: {id} has {string.Join(", ", found)}, but the numbers of the first prison ask for {string.Join(", ", wanted)}");
            }
        }
    }

    /// <summary>Large numbers are rounded to two digits.</summary>
    private static IEnumerable<double> Scaled(int factor, params double[] first) => first.Select(value => Rounded(value * factor));

    private static double Rounded(double value)
    {
        // The unit leaves two leading digits: 156 * 80 = 12480 gives a unit of 1000 and becomes
        // 12000. The inner Max keeps zero away from the logarithm, and the outer one keeps the
        // unit at 1 or above, so 7 stays 7.
        var unit = Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(Math.Max(1, value))) - 1));
        return Math.Round(value / unit) * unit;
    }

    /// <summary>The places in the file whose value the records don't hold.</summary>
    private static IEnumerable<string> Lost(JToken written, JToken? read) => (written, read) switch
    {
        (JObject members, JObject) => members.Properties().SelectMany(member => Lost(member.Value, read[member.Name])),
        (JArray items, JArray others) when items.Count == others.Count => items.Zip(others, Lost).SelectMany(lost => lost),
        (JValue { Type: JTokenType.Integer or JTokenType.Float }, JValue { Type: JTokenType.Integer or JTokenType.Float })
            when (float)written == (float)read => [],
        _ => JToken.DeepEquals(written, read) ? [] : [written.Path],
    };
}

/*
 * Pins down the JSON dialect of JsonSystem: how special types are written, how dates are limited,
 * and how data is put into objects that already exist. Deserializing makes new objects,
 * PopulateObject writes into a given one, and PopulateDictionary merges one set of objects into
 * another. Thing and Counters are small models whose property types and initial values bring out
 * these rules.
 */
using System.Numerics;
using Gatehouse.Framework.Data.Clans;
using Gatehouse.Framework.Data.Json;
using Newtonsoft.Json;
using R3;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class JsonSystemTests
{
    private readonly JsonSystem _json = new();

    [Fact]
    public void Values_of_every_kind_travel_and_come_back()
    {
        // The text is compared character by character after the round trip, so its order must
        // follow the properties of Thing. The date-like strings must stay strings: once read as
        // dates they would be written as numbers, like "moment".
        const string Text = """
            {"moment":1,"place":{"x":1.0,"y":2.0},"point":{"x":1.0,"y":2.0,"z":3.0},"values":[7,0.5,"2020-01-01T00:00:00Z",true,null],"gems":50,"nick":"Ann","member":{"Id":"a","nick":"2020-01-01T00:00:00Z","elo":3,"level":0}}
            """;

        var thing = _json.DeserializeObject<Thing>(Text)!;

        Assert.Equal(new DateTime(1970, 1, 1, 0, 0, 1), thing.Moment);
        Assert.Equal((new Vector2(1, 2), new Vector3(1, 2, 3)), (thing.Place, thing.Point));
        Assert.Equal((50, "Ann", 3), (thing.Gems.Value, thing.Nick.Value, thing.Member?.Elo));
        Assert.Equal(Text, _json.SerializeObject(thing));
    }

    [Fact]
    public void Dates_are_whole_seconds_and_nothing_else()
    {
        // The fraction is cut off, not rounded: 1.9 seconds become 1. One second before 1970 would
        // be negative and is refused.
        Assert.Equal("1", _json.SerializeObject(new DateTime(1970, 1, 1).AddSeconds(1.9)));
        Assert.Throws<ArgumentOutOfRangeException>(() => _json.SerializeObject(new DateTime(1969, 12, 31, 23, 59, 59)));
        foreach (var (text, kind) in new[] { ("1.5", "Float"), ("\"2020-01-01T00:00:00Z\"", "String"), ("null", "Null") })
        {
            var error = Assert.Throws<JsonSerializationException>(() => _json.DeserializeObject<DateTime>(text));
            Assert.Equal($"Unexpected token parsing date. Expected Integer, got {kind}. Path ''.", error.Message);
        }

        // null is an error for a plain DateTime, as the loop shows, but a nullable one carries it
        // both ways.
        Assert.Equal([null, DateTime.UnixEpoch], _json.DeserializeObject<DateTime?[]>(_json.SerializeObject(new DateTime?[] { null, DateTime.UnixEpoch }))!);
    }

    [Fact]
    public void An_observable_value_stays_the_same_object_and_tells_only_of_changes()
    {
        var thing = new Thing();
        var (nick, gems) = (thing.Nick, thing.Gems);
        var heard = new List<string>();
        // Subscribing to a ReactiveProperty gives its current value at once, hence the empty text
        // first in the list. The second, equal "Ann" isn't heard.
        using var hearing = nick.Subscribe(heard.Add);

        _json.PopulateObject("""{"nick": "Ann"}""", thing);
        _json.PopulateObject("""{"nick": "Ann"}""", thing);

        Assert.Equal(["", "Ann"], heard);
        Assert.Same(nick, thing.Nick);
        Assert.Same(gems, thing.Gems);
    }

    [Fact]
    public void A_member_without_a_place_is_told_with_its_line_and_the_rest_counts()
    {
        var (thing, told) = (new Thing(), new List<string>());
        _json.PopulateObject("{\"nik\": {\"a\": 1},\n\"nick\": \"Ann\", \"member\": {\"ello\": [3], \"level\": 2}}", thing, told.Add);
        Assert.Equal(("Ann", 2), (thing.Nick.Value, thing.Member!.Level));
        Assert.Equal(2, told.Count);
        Assert.StartsWith("1: \"nik\" has no place. Did you mean \"nick\"?", told[0], StringComparison.Ordinal);
        Assert.StartsWith("2: \"member.ello\" has no place. Did you mean \"elo\"?", told[1], StringComparison.Ordinal);
    }

    [Fact]
    public void A_merge_fills_what_is_held_and_adds_what_is_new()
    {
        var held = new Counters { First = 5, Second = 1, Third = 9, Marks = [1, 2], ByName = { ["old"] = 1 }, Inner = new() { Marks = [1] } };
        var data = new Dictionary<string, Counters> { ["a"] = held, ["c"] = new() };
        var incoming = _json.DeserializeObject<Dictionary<string, Counters>>("""
            {"a": {"second": 2, "marks": [3], "byName": {"new": 2}, "inner": {"marks": [4]}}, "b": {"first": 7}}
            """)!;

        // "first" is missing and its type is nullable, so null means "not sent" and 5 stays.
        // "third" is missing too, but a plain int can't show that: its default 0 overwrites 9.
        // Lists are replaced, at the inner level as well, while dictionaries gain keys and keep
        // their old ones.
        _json.PopulateDictionary(data, incoming);

        Assert.Same(held, data["a"]);
        Assert.Equal((5, 2, 0), (held.First, held.Second, held.Third));
        Assert.Equal([3, 4], held.Marks.Concat(held.Inner!.Marks));
        Assert.Equal(["new", "old"], held.ByName.Keys.Order());
        Assert.Equal(["a", "b", "c"], data.Keys.Order());
    }

    private sealed class Thing
    {
        public DateTime Moment { get; set; }

        public Vector2 Place { get; set; }

        public Vector3 Point { get; set; }

        public DynamicArray Values { get; set; } = new();

        public ReactiveProperty<int> Gems { get; } = new(0);

        public ReactiveProperty<string> Nick { get; } = new("");

        public ClanMember? Member { get; set; }
    }

    private sealed class Counters
    {
        public int? First { get; set; }

        public int Second { get; set; }

        public int Third { get; set; }

        /// <summary>
        /// Left unset on both sides, so its default, the year 1, goes through the merge. The
        /// serializer refuses dates before 1970, and the merge must not fail on it.
        /// </summary>
        public DateTime Moment { get; set; }

        public List<int> Marks { get; set; } = [];

        public Dictionary<string, int> ByName { get; set; } = [];

        public Counters? Inner { get; set; }
    }
}

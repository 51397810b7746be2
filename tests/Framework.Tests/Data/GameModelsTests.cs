/*
 * Checks how server data gets into the static and dynamic models: the cached game data file,
 * malformed data, defaults, missing definitions, counters and merging. The models, the JSON system
 * and the preferences come from one ClientHost per test, so a file stored by SetAndSave can be
 * found again by UseBundleInCache. The tests of merging and forgetting compare object references
 * as well as values, because whoever holds a record or a map must see the new state without
 * fetching it again.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Statistics;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class GameModelsTests : IDisposable
{
    private const string File = """{"gameData": {"crcList": {"map": "a1"}, "resources": {"gems": {"id": "gems", "premium": true}}}}""";

    private readonly ClientHost _client = new();

    private GameStaticModel Static => _client.Get<GameStaticModel>();

    private GameDynamicModel Dynamic => _client.Get<GameDynamicModel>();

    private JsonSystem Json => _client.Get<JsonSystem>();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_game_data_file_is_used_again_only_while_it_is_the_one_named()
    {
        var reply = new Reply(Static);
        var crc = File.ToMd5();
        Assert.False(Static.UseBundleInCache(reply, "data", crc));
        Assert.False(Static.SetAndSave(reply, "data", "another", File));
        // The checksum fits this text, but without its first brace it is no JSON object, so the
        // refusal comes from parsing and the resources stay empty.
        Assert.False(Static.SetAndSave(reply, "data", File[1..].ToMd5(), File[1..]));
        Assert.Empty(Static.Resources);

        Assert.True(Static.SetAndSave(reply, "data", crc, File));
        Assert.Equal("gems", Static.GetPremiumResourceId());
        // Emptying the map first proves that the cache hit fills the model from the stored file
        // and doesn't merely return true.
        Static.Resources.Clear();
        Assert.False(Static.UseBundleInCache(reply, "newer data", crc));
        Assert.True(Static.UseBundleInCache(reply, "data", crc));
        Assert.Equal(["gems"], Static.Resources.Keys);

        // One added space changes the MD5 of the stored text, so the copy is refused although the
        // name and checksum asked for are the ones that worked above.
        _client.Get<Preferences>().Set("gdf", File + " ");
        Assert.False(Static.UseBundleInCache(reply, "data", crc));
    }

    /// <summary>
    /// Each row pairs bad data with the path that the error must name. The first date number is
    /// above the int range and the second above the long range too; both must end as a reported
    /// mistake, not as a wrapped value.
    /// </summary>
    [Theory]
    [InlineData("""{"resources": []}""", "resources")]
    [InlineData("""{"resources": {"gems": [3]}}""", "resources")]
    [InlineData("""{"resources": {"gems": {"premium": "maybe"}}}""", "resources")]
    [InlineData("""{"spins": {"DAILY": {"start_date": 1798133829000}}}""", "spins.DAILY.start_date")]
    [InlineData("""{"spins": {"DAILY": {"start_date": 99999999999999999999}}}""", "spins.DAILY.start_date")]
    public void Data_of_a_wrong_shape_is_refused(string data, string place)
    {
        // The checksum is taken from the finished text, so a refusal here is due to the shape of
        // the data and not to the MD5 comparison.
        var file = $$"""{"gameData": {{data}}}""";
        using var log = new LogLines(LogLevel.Error);
        Assert.False(Static.SetAndSave(new Reply(Static), "data", file.ToMd5(), file));
        Assert.Contains($"gameData.{place}", Static.Mistake?.Message, StringComparison.Ordinal);
        Assert.Contains($"gameData.{place}", Assert.Single(log), StringComparison.Ordinal);
    }

    [Fact]
    public void Settings_that_the_server_leaves_empty_keep_their_defaults()
    {
        // A null for the list must leave the empty list in place, so readers can enumerate it
        // without a null check.
        Json.PopulateObject("""{"config": {"config": {"max_daily_video_ads": 10, "video_ad_providers_order": null}}}""", Static);
        Assert.Equal(10, Static.GetConfiguration().MaxDailyVideoAds);
        Assert.Empty(Static.GetConfiguration().VideoAdProvidersOrder);
    }

    [Fact]
    public void A_missing_definition_is_reported()
    {
        // A failed lookup returns null and doesn't throw; the trace it leaves is an analytics
        // event with the type and the id.
        Assert.Null(Static.Config.Find("config"));
        Assert.Null(Static.CrcList.Find("x"));
        Assert.Equal(
            [
                new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, "Missing static of type Configuration with id config"),
                new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, "Missing static of type Crc with id x"),
            ],
            _client.Analytics.Events);
    }

    [Fact]
    public void What_the_server_counts_never_falls_and_can_be_read_as_a_text()
    {
        var (meals, counts) = (new StatisticsDynamicModel { IntValue = 3, StringValue = "" }, new ServerStatistics(Dynamic.Statistics));
        Dynamic.Statistics["meals"] = meals;
        // 3 + 4 gives 7, and the -2 is ignored. An unknown id reads as the default passed in, here
        // 5, but adding to it throws, so a counter must be in the map before it can grow.
        counts.AddProgress("meals", 4);
        counts.AddProgress("meals", -2);
        Assert.Equal((7, 5, "7"), (counts.GetProgressValue("meals"), counts.GetProgressValue("showers", 5), meals.GetStringValue()));
        Assert.Throws<ArgumentException>(() => counts.AddProgress("showers", 1));
    }

    [Fact]
    public void Replies_merge_into_the_records_that_others_hold()
    {
        Json.PopulateObject("""
            {"quests": {"a": {"id": "a", "progress": [1]}}, "sales": {"old": {"id": "old"}}, "main_player": {"inventories": ["bag"]}}
            """, Dynamic);
        var (quest, hero) = (Dynamic.Quests["a"], Dynamic.MainPlayer!);
        var completed = new List<bool>();
        // The callback runs at once with the present state, which is why false comes before true
        // in the list expected below.
        quest.SubscribeToCompletion(completed.Add);

        // Quest "a" is filled in place, with its progress replaced by [2] and not extended to [1,
        // 2], while "sales" is replaced as a whole and loses "old". The MAIN_PLAYER entry reaches
        // the same object as main_player, so level 7 appears on the hero already held. The nulls
        // must not stop the merge.
        Json.PopulateObject("""
            {"quests": {"a": {"id": "a", "progress": [2], "is_completed": true}, "b": {"id": "b"}}, "items": null, "main_player_id": null,
             "sales": {"new": {"id": "new"}}, "characters": {"MAIN_PLAYER": {"level": 7}}, "main_player": {"inventories": ["bag"]}}
            """, Dynamic);

        Assert.Same(quest, Dynamic.Quests["a"]);
        Assert.Equal([2], quest.Progress);
        Assert.Equal([false, true], completed);
        Assert.Equal(["a", "b"], Dynamic.Quests.Keys);
        Assert.Equal(["new"], Dynamic.Sales.Keys);
        Assert.Same(hero, Dynamic.MainPlayer);
        Assert.Equal(7, hero.Level.Value);
        Assert.Equal(["bag"], hero.Inventories);
    }

    [Fact]
    public void A_player_who_is_forgotten_leaves_nothing_and_the_maps_stay()
    {
        // The untouched model is serialized before anything is loaded, so "nothing left" can be
        // checked without naming each field.
        var (buildings, fresh) = (Dynamic.Buildings, Json.SerializeObject(Dynamic));
        Json.PopulateObject("""
            {"buildings": {"a": {"id": "a"}}, "sales": {"b": {"id": "b"}}, "inbox": {"message_count": 3}, "main_player_id": "c",
             "characters": {"MAIN_PLAYER": {"level": 7}, "c": {"id": "c"}}}
            """, Dynamic);
        Dynamic.BeginAnew();
        Assert.Equal(fresh, Json.SerializeObject(Dynamic));
        Assert.Same(buildings, Dynamic.Buildings);
    }

    /// <summary>
    /// Gives the file's outer gameData key a property to land on; as it holds the existing model,
    /// populating the reply fills that model.
    /// </summary>
    private sealed record Reply(GameStaticModel GameData);
}

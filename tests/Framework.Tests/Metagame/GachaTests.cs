/*
 * Tests GachaController by drawing many times from a definition written as JSON. Define puts a
 * test's chests into the one gacha "BOX", next to three fixed prize categories, and the tests then
 * count or compare what GetRandomChest and Launch give. As the draws are random, shares are
 * checked within bounds wide enough for chance.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Metagame.Prizes;
using Newtonsoft.Json;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class GachaTests
{
    private const int Launches = 4000;

    private readonly GachaController _gacha = new(Chance.Begin());

    [Fact]
    public void Chests_come_by_their_weight()
    {
        Define("""{"id": "rare", "weight": 1}, {"id": "common", "weight": 3}, {"id": "never", "weight": 0}""");
        var drawn = Enumerable.Range(0, Launches).CountBy(_ => _gacha.GetRandomChest("BOX")!.Id).ToDictionary();
        Assert.Equal(["common", "rare"], drawn.Keys.Order());
        // The weights add up to 4, so "common" should come in 3 of 4 draws, about 3000 of 4000. A
        // weight of 0 keeps a chest out altogether.
        Assert.InRange(drawn["common"], 0.7 * Launches, 0.8 * Launches);
        Assert.Null(_gacha.Launch("NO BOX"));
    }

    /// <summary>
    /// An entry stops at its first unlucky draw. With a chance of 0.5 and up to 3 prizes that is
    /// 0.5 + 0.25 + 0.125 = 0.875 a launch, or about 3500 in all. Three independent draws would
    /// give 6000.
    /// </summary>
    [Theory]
    [InlineData("\"probability\": 1", 3 * Launches, 3 * Launches)]
    [InlineData("\"probability\": 0", 0, 0)]
    [InlineData("\"probability\": 0.5", 0.8 * Launches, 0.95 * Launches)]
    public void An_entry_gives_prizes_while_it_is_lucky_and_each_launch_anew(string probability, double least, double most)
    {
        Define($$"""{"weight": 1, "prizes": [{"category": "many", "qty": 3, "force_qty": "2-4", {{probability}}}]}""");
        var prizes = Enumerable.Range(0, Launches).SelectMany(_ => _gacha.Launch("BOX")!).ToList();
        Assert.InRange(prizes.Count, least, most);
        // Both ends of "2-4" can be drawn.
        Assert.Equal(prizes.Count == 0 ? [] : [2, 3, 4], prizes.Select(prize => prize.Value).Distinct().Order());
    }

    [Fact]
    public void Prizes_repeat_only_when_there_is_nothing_else()
    {
        Define("""{"weight": 1, "prizes": [{"category": "many", "qty": 3, "force_qty": "1"}]}""");
        var different = Enumerable.Range(0, Launches).Count(_ => _gacha.Launch("BOX")!.DistinctBy(prize => prize.Json).Count() == 3);
        // Three different prizes are the rule but not a certainty, so up to 2 in 100 launches may
        // hold a repeat.
        Assert.InRange(different, 0.98 * Launches, Launches);

        _gacha.RemoveJsonFromCategoriesPrizes("b");
        _gacha.RemoveJsonFromCategoriesPrizes("c");
        // With one prize left in the category it fills all three places. With none left the launch
        // still answers, with an empty list.
        Assert.Equal(["a", "a", "a"], _gacha.Launch("BOX")!.Select(prize => prize.Json));
        _gacha.RemoveJsonFromCategoriesPrizes("a");
        Assert.Empty(_gacha.Launch("BOX")!);
    }

    /// <summary>
    /// The bounds of the two entries allow totals from 3 + 2 = 5 to 6 + 8 = 14, so both extremes
    /// are tried along with one between them.
    /// </summary>
    [Theory]
    [InlineData(10, "3-6", "2-8")]
    [InlineData(14, "3-6", "2-8")]
    [InlineData(5, "3-6", "2-8")]
    public void A_forced_total_is_met_within_the_bounds(int total, string first, string second)
    {
        // Columns count from 1, so 1 and 3 share the total while the second entry keeps its 100.
        // The null and the 9, which has no entry, are passed over.
        Define($$"""
            {"weight": 1, "force_total": {{total}}, "force_total_columns": [1, 3, null, 9], "prizes": [
              {"category": "many", "qty": 1, "force_qty": "{{first}}"},
              {"category": "one", "qty": 1, "force_qty": "100"},
              {"category": "choice", "qty": 1, "force_qty": "{{second}}"}]}
            """);
        for (var i = 0; i < 100; i++)
        {
            var prizes = _gacha.Launch("BOX")!;
            Assert.Equal((100, total), (prizes[1].Value, prizes[0].Value + prizes[2].Value));
            Assert.All(prizes, prize => Assert.InRange(prize.Value, prize.Min, prize.Max));
        }
    }

    [Fact]
    public void A_result_is_written_as_the_game_reads_it()
    {
        // The key is read as "hightlight" and written as "highlight", and the test holds both
        // spellings.
        Define("""{"weight": 1, "prizes": [{"category": "one", "qty": 1, "force_qty": "5", "hightlight": true}]}""");
        Assert.Equal(
            """[{"min":5,"max":5,"json":"gold","highlight":true,"value":5,"type":"RESOURCES"}]""",
            JsonConvert.SerializeObject(_gacha.Launch("BOX")));

        Define("""{"weight": 1, "prizes": [{"category": "choice", "qty": 1, "force_qty": "1"}]}""");
        // A json value that starts with % is a list, from which each launch takes one.
        Assert.Equal(["x", "y", "z"], Enumerable.Range(0, 100).Select(_ => _gacha.Launch("BOX")![0].Json).Distinct().Order());
    }

    /// <summary>
    /// The space before the last brace is needed: two closing braces in a row would be taken for
    /// the end of an interpolation.
    /// </summary>
    private void Define(string chests) => _gacha.SetDefinition($$"""
        {"categories": {
           "many": [{"type": "ITEMS", "json": "a"}, {"type": "ITEMS", "json": "b"}, {"type": "ITEMS", "json": "c"}],
           "one": [{"type": "RESOURCES", "json": "gold"}],
           "choice": [{"type": "ITEMS", "json": "%x,y,z"}]},
         "gachas": {"BOX": [{{chests}}]} }
        """);
}

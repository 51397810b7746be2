/*
 * Checks how a SeasonSystem turns a season's period and the current time into a window of seconds,
 * and how it picks rewards from rankings. Add and _rankings supply the data, Seasons(now) builds a
 * system over them with its clocks set to now, and the assertions question that system. xUnit
 * creates a new instance for each case, so both fields start empty every time.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Seasons;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Seasons;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class SeasonTests
{
    private const int Hour = 3600;

    private static readonly DateTime Friday = new(2024, 3, 15);

    private readonly DataWarehouse<Season> _warehouse = new();
    private readonly Dictionary<string, RankingModel> _rankings = [];

    /// <summary>
    /// Weeks run from Monday, so the 11th itself, Friday the 15th and Sunday the 17th share one
    /// window. At noon on the 15th it is 604800 seconds long, with 388800 elapsed and 216000
    /// remaining. The case of the period's letters does not matter.
    /// </summary>
    [Theory]
    [InlineData("DAILY", "2024-03-15", "2024-03-15", "2024-03-16")]
    [InlineData("weekly", "2024-03-15", "2024-03-11", "2024-03-18")]
    [InlineData("WEEKLY", "2024-03-11", "2024-03-11", "2024-03-18")]
    [InlineData("WEEKLY", "2024-03-17", "2024-03-11", "2024-03-18")]
    [InlineData("MONTHLY", "2024-03-15", "2024-03-01", "2024-04-01")]
    [InlineData("MONTHLY", "2024-12-31", "2024-12-01", "2025-01-01")]
    public void A_window_covers_its_whole_period(string period, string today, string start, string end)
    {
        var now = DateTime.Parse(today).AddHours(12);
        Add(new SeasonStaticModel { Id = "s", Start = period });
        var seasons = Seasons(now);

        Assert.Equal((int)(DateTime.Parse(end) - DateTime.Parse(start)).TotalSeconds, seasons.CalculateDuration("s"));
        Assert.Equal((int)(now - DateTime.Parse(start)).TotalSeconds, seasons.CalculateSecondsElapsed("s"));
        Assert.Equal((int)(DateTime.Parse(end) - now).TotalSeconds, seasons.CalculateSecondsRemaining("s"));
        Assert.Equal((true, false, "s"), (seasons.HasStarted("s"), seasons.HasFinished("s"), seasons.GetFirstNotFinishedSeason()?.Id));
        // An unknown season answers with false and zero instead of throwing.
        Assert.Equal((false, false, 0), (seasons.HasStarted("x"), seasons.IsPreSeason("x"), seasons.CalculateDuration("x")));
    }

    [Fact]
    public void A_pre_season_comes_first()
    {
        Add(new SeasonStaticModel { Id = "s", Start = "DAILY", PreSeasonDuration = Hour });

        // The pre-season takes the first hour of the day's window. At 00:30 half of it is left,
        // and the elapsed time is negative (-1800) because it counts from the end of the
        // pre-season.
        var early = Seasons(Friday.AddMinutes(30));
        Assert.Equal((true, false, Hour / 2, -Hour / 2), (early.IsPreSeason("s"), early.HasStarted("s"), early.CalculatePreSeasonSecondsRemaining("s"), early.CalculateSecondsElapsed("s")));
        // The duration leaves the pre-season out: 24 - 1 = 23 hours.
        var late = Seasons(Friday.AddHours(2));
        Assert.Equal((false, true, 0, 23 * Hour), (late.IsPreSeason("s"), late.HasStarted("s"), late.CalculatePreSeasonSecondsRemaining("s"), late.CalculateDuration("s")));
    }

    [Fact]
    public void The_first_reward_that_a_player_has_earned_is_his()
    {
        // The order matters because the first match wins. A minimum without a maximum matches no
        // one, not even a with 300, and neither does a reward without a criterion.
        SeasonRewardStaticModel[] rewards =
        [
            new() { Id = "nobody", MinElo = 100 },
            new() { Id = "score", MinElo = 100, MaxElo = 200 },
            new() { Id = "no criterion" },
            new() { Id = "top two", Position = 2 },
            new() { Id = "half", Percent = 50 },
        ];
        Add(new SeasonStaticModel { Id = "s", RankingNames = ["A", "", "alone", "missing"] }, rewards);
        // A place is the position in this list, not the rank by score: f has 150 and still stands
        // last. The upper score bound is exclusive, so b with 200 falls through to "top two"; c is
        // third of six, exactly 50 percent, and d is past it.
        _rankings["A"] = Ranking(("a", 300), ("b", 200), ("c", 50), ("d", 40), ("e", 30), ("f", 150));
        _rankings["alone"] = Ranking(("f", 0));
        var seasons = Seasons(Friday);

        Assert.Equal(
            ["top two", "top two", "half", null, null, "score"],
            "abcdef".Select(user => seasons.SelectReward($"{user}", "A", "s")?.Id));
        // The blank ranking name is skipped, whereas the missing ranking keeps its place in the
        // result as null.
        Assert.Equal(["score", "top two", null], seasons.SelectRewards("f", "s").Select(reward => reward?.Id));
        Assert.Empty(seasons.SelectRewards("f", "x"));
    }

    private static RankingModel Ranking(params (string User, int Score)[] entries) =>
        new() { Ranking = [.. entries.Select(entry => new RankingItemModel { IdUser = entry.User, RankingScore = entry.Score })] };

    private void Add(SeasonStaticModel template, params SeasonRewardStaticModel[] rewards)
    {
        var season = new Season(template);
        season.Rewards.AddRange(rewards);
        _warehouse.Register(season.Id, season);
    }

    private SeasonSystem Seasons(DateTime now)
    {
        var clock = new Clock { StartedAt = now };
        // Both time sources must start at the same instant, or the expected seconds would not
        // hold.
        var serverTime = new ServerTimeController(clock, new MessageBusController(new MessageBus())) { ServerReferenceTime = now.ToTimestamp() };
        return new SeasonSystem(_warehouse, new RankingController(new RankingSettings(), null!, clock) { Rankings = _rankings }, serverTime, clock);
    }
}

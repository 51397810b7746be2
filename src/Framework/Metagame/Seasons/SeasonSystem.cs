/*
 * Works out the window of a season from its period and the present UTC day, and derives all
 * durations from it. StartOf and WindowOf are the base of these sums; by default a season starts
 * when its pre-season is over. The second half picks rewards: SelectReward finds the player in a
 * ranking and takes the first reward whose condition his place or score meets. Nothing is stored,
 * so the answers move with the time and the rankings.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Seasons;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Metagame.Seasons;

/// <summary>
/// Knows where each season stands in its present window, and what its rankings bring a player. A window may begin with a
/// pre-season. All times are Unix seconds, and an unknown season has none.
/// </summary>
public sealed class SeasonSystem(
    DataWarehouse<Season> seasons, RankingController rankings, ServerTimeController serverTime, IClock clock)
{
    public Season? GetFirstNotFinishedSeason() => seasons.FirstOrDefault(season => !HasFinished(season.Id));

    public bool HasFinished(string seasonId) => seasons.Find(seasonId) is { } season && serverTime.GetServerTimestamp() >= WindowOf(season).End;

    /// <summary>
    /// Checked for existence first, because an unknown season has 0 seconds elapsed and would pass
    /// as started.
    /// </summary>
    public bool HasStarted(string seasonId) => seasons.Find(seasonId) is not null && CalculateSecondsElapsed(seasonId) >= 0;

    /// <summary>
    /// Without a pre-season the duration is 0, and this is false from the window's first second on.
    /// </summary>
    public bool IsPreSeason(string seasonId) =>
        seasons.Find(seasonId) is { } season && CalculateSecondsElapsed(seasonId, includePreSeason: true) < season.Template.PreSeasonDuration;

    public int CalculateDuration(string seasonId, bool includePreSeason = false) =>
        seasons.Find(seasonId) is { } season ? WindowOf(season).End - StartOf(season, includePreSeason) : 0;

    public int CalculatePreSeasonDuration(string seasonId) => seasons.Find(seasonId)?.Template.PreSeasonDuration ?? 0;

    /// <returns>Less than 0 before the start.</returns>
    public int CalculateSecondsElapsed(string seasonId, bool includePreSeason = false) =>
        seasons.Find(seasonId) is { } season ? serverTime.GetServerTimestamp() - StartOf(season, includePreSeason) : 0;

    /// <summary>
    /// A week with one day of pre-season lasts 518400 seconds. Two days into the window 86400 have
    /// elapsed and 432000 remain. During the pre-season the elapsed time is negative, so the rest
    /// is longer than the season itself.
    /// </summary>
    public int CalculateSecondsRemaining(string seasonId) => CalculateDuration(seasonId) - CalculateSecondsElapsed(seasonId);

    public int CalculatePreSeasonSecondsRemaining(string seasonId) =>
        Math.Max(0, CalculatePreSeasonDuration(seasonId) - CalculateSecondsElapsed(seasonId, includePreSeason: true));

    /// <summary>What each ranking of the season brings the player, which may be nothing.</summary>
    public IEnumerable<SeasonRewardStaticModel?> SelectRewards(string userId, string seasonId) =>
        seasons.Find(seasonId)?.Template.RankingNames
            .Where(name => name.Length > 0)
            .Select(name => SelectReward(userId, name, seasonId)) ?? [];

    /// <summary>
    /// The first match in the order of the season's rewards wins, so where conditions overlap, the
    /// narrower reward must come first.
    /// </summary>
    public SeasonRewardStaticModel? SelectReward(string userId, string rankingId, string seasonId) =>
        seasons.Find(seasonId) is { } season && rankings.GetRanking(rankingId) is { } ranking
            ? season.Rewards.Find(reward => IsEarned(reward, ranking, userId))
            : null;

    /// <summary>
    /// The place is the index in the ranking, so the leader has 0 and the list must come sorted.
    /// </summary>
    private static bool IsEarned(SeasonRewardStaticModel reward, RankingModel ranking, string userId)
    {
        var count = ranking.Ranking.Count;
        for (var place = 0; place < count; place++)
        {
            var entry = ranking.Ranking[place];
            if (entry.IdUser == userId && IsEarned(reward, place, count, entry.RankingScore))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// The first kind of condition that is set decides alone: score, then position, then percent.
    /// Position 3 takes places 0 to 2. Among 11 entries, place 1 stands at 10 percent and the last
    /// at 100; the divisor is at least 1, so a lone player stands at 0 instead of dividing by zero.
    /// </summary>
    private static bool IsEarned(SeasonRewardStaticModel reward, int place, int count, int score) => reward switch
    {
        { MinElo: > 0 } or { MaxElo: > 0 } => reward.MinElo <= score && score < reward.MaxElo,
        { Position: > 0 } => place < reward.Position,
        { Percent: > 0 } => place * 100f / Math.Max(1, count - 1) <= reward.Percent,
        _ => false,
    };

    private int StartOf(Season season, bool includePreSeason) =>
        WindowOf(season).Start + (includePreSeason ? 0 : season.Template.PreSeasonDuration);

    /// <summary>
    /// The end is the first second after the window. On 17 March, a monthly season goes back 16
    /// days to 1 March and ends on 1 April.
    /// </summary>
    private (int Start, int End) WindowOf(Season season)
    {
        var today = clock.UtcNow.Date;
        var start = season.Period switch
        {
            ESeasonPeriod.WEEKLY => today.StartOfWeek(DayOfWeek.Monday),
            ESeasonPeriod.MONTHLY => today.AddDays(1 - today.Day),
            _ => today,
        };
        var end = season.Period switch
        {
            ESeasonPeriod.WEEKLY => start.AddDays(7),
            ESeasonPeriod.MONTHLY => start.AddMonths(1),
            _ => start.AddDays(1),
        };
        return (start.ToTimestamp(), end.ToTimestamp());
    }
}

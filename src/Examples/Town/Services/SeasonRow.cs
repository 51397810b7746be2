/*
 * Registers the game's seasons and their rewards in the warehouses on construction, then shows the
 * time left in the current season and, on request, how the player ranks. Refresh has the
 * controller fetch the rankings from the server before it reads them. Both State and Refresh take
 * the first unfinished season for the current one.
 */
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Seasons;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Seasons;

namespace Gatehouse.Examples.Town.Services;

/// <summary>A contest that begins anew each week.</summary>
public sealed class SeasonRow : ServiceRow
{
    private readonly SeasonSystem _seasons;
    private readonly RankingController _rankings;
    private readonly WebCallJsonEngine _server;
    private readonly UserModel _user;

    public SeasonRow(
        SeasonSystem seasons,
        DataWarehouse<Season> warehouse,
        DataWarehouse<SeasonRewardStaticModel> rewards,
        TownGameStaticModel gameData,
        RankingController rankings,
        WebCallJsonEngine server,
        UserModel user)
    {
        (_seasons, _rankings, _server, _user) = (seasons, rankings, server, user);
        // Ids that the warehouse already has are passed over, here and for the seasons below, so
        // nothing is registered twice.
        foreach (var (id, reward) in gameData.SeasonRewards.Where(reward => rewards.Find(reward.Key) is null))
        {
            rewards.Register(id, reward);
        }

        foreach (var (id, season) in gameData.Seasons.Where(season => warehouse.Find(season.Key) is null))
        {
            warehouse.RegisterAndResolve(id, new Season(season));
        }

        Buttons = [new("See who leads", Refresh)];
    }

    public override string Title => "Season";

    public override string Icon => "icon_cup";

    public override string State => _seasons.GetFirstNotFinishedSeason() is { } season
        ? $"{season.Id}: {_seasons.CalculateSecondsRemaining(season.Id).ToShortReadableTime()} left"
        : "";

    public override IReadOnlyList<ServiceButton> Buttons { get; }

    private async Task<string> Refresh()
    {
        var call = await _rankings.RefreshRanking(_server);
        if (!call.IsOk || _seasons.GetFirstNotFinishedSeason() is not { } season)
        {
            // This is also reached by a good answer when no season is left; the code None then
            // reads as "Done".
            return Outcome(call.ErrorCode, ErrorCodes.None);
        }

        // The query is lazy and runs again for each ranking below. It names only the first
        // resource of a reward.
        var rewards = _seasons.SelectRewards(_user.IdUser, season.Id).OfType<SeasonRewardStaticModel>()
            .Select(reward => $"{reward.GetResourceAmount(0)} {reward.GetResourceName(0)}");
        // OfType drops the names for which there is no ranking. Position counts from 0, so 0 reads
        // as number 1.
        return string.Join("\n", season.Template.RankingNames.Select(_rankings.GetRanking).OfType<RankingModel>()
            .Select(ranking => $"You are number {ranking.Position + 1} of {ranking.Ranking.Count} with {ranking.Score} experience. It would bring {string.Join(", ", rewards)}."));
    }
}

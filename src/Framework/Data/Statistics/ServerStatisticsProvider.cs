/*
 * Reads and raises the player's server counts by id. The lookups end in Find, which asks the
 * warehouse first and the player's own records second, so a record held in both places is taken
 * from the warehouse. An unknown id gives the caller's default on reading but makes AddProgress
 * throw.
 */
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Data.Statistics;

public sealed class ServerStatisticsProvider(IWarehouse<Statistic> warehouse, GameDynamicModel player) : IStatisticsProvider
{
    public void AddProgress(string statisticId, int amount)
    {
        var statistic = Find(statisticId) ?? throw new ArgumentException(
            $"No statistic found with id {statisticId}. Make sure it's being created by the server and loaded in the game dynamic model during login/register.");
        // A negative amount counts as 0, so a count of 5 given -3 stays 5.
        statistic.IntValue += Math.Max(amount, 0);
    }

    public int GetProgressValue(string statisticId, int defaultvalue = 0) => Find(statisticId)?.IntValue ?? defaultvalue;

    public string? GetProgressValueAsString(string statisticId, string defaultvalue = "none") => GetProgressMessage(statisticId, defaultvalue);

    /// <summary>
    /// The default stands in only for an unknown id; a known statistic whose text is null gives
    /// null.
    /// </summary>
    public string? GetProgressMessage(string statisticId, string defaultvalue = "none") =>
        Find(statisticId) is { } statistic ? statistic.StringValue : defaultvalue;

    private StatisticsDynamicModel? Find(string id) => warehouse.Find(id)?.Data ?? player.Statistics.GetValueOrDefault(id);
}

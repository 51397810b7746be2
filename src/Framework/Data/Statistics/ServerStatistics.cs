namespace Gatehouse.Framework.Data.Statistics;

/// <summary>What the server counts of the player, by id.</summary>
public sealed class ServerStatistics(IReadOnlyDictionary<string, StatisticsDynamicModel> records)
{
    /// <summary>Counts on, until the server sends its own count. Nothing is ever taken away.</summary>
    /// <exception cref="ArgumentException">The server has sent no such count.</exception>
    public void AddProgress(string statisticId, int amount)
    {
        var statistic = Find(statisticId) ?? throw new ArgumentException(
            $"No statistic found with id {statisticId}. Make sure it's being created by the server and loaded in the game dynamic model during login/register.");
        statistic.IntValue += Math.Max(amount, 0);
    }

    public int GetProgressValue(string statisticId, int defaultValue = 0) => Find(statisticId)?.IntValue ?? defaultValue;

    public string? GetProgressMessage(string statisticId, string defaultValue = "none") =>
        Find(statisticId) is { } statistic ? statistic.StringValue : defaultValue;

    private StatisticsDynamicModel? Find(string id) => records.GetValueOrDefault(id);
}

namespace Gatehouse.Framework.Data.Statistics;

/// <summary>What the server counts of the player, by id.</summary>
public interface IStatisticsProvider
{
    /// <summary>Counts on, until the server sends its own count. Nothing is ever taken away.</summary>
    /// <exception cref="ArgumentException">The server has sent no such count.</exception>
    void AddProgress(string statisticId, int amount);

    int GetProgressValue(string statisticId, int defaultvalue = 0);

    string? GetProgressValueAsString(string statisticId, string defaultvalue = "none");

    string? GetProgressMessage(string statisticId, string defaultvalue = "none");
}

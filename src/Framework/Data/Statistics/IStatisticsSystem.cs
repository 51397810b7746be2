namespace Gatehouse.Framework.Data.Statistics;

/// <summary>Counts that this game keeps by itself, by name. What was never counted is 0.</summary>
public interface IStatisticsSystem : IDisposable
{
    void Initialize();

    int GetInt(string id);

    double GetDouble(string id);

    void SetInt(string id, int value);

    void SetDouble(string id, double value);

    void AddInt(string id, int value);

    void AddDouble(string id, double value);

    void Save();
}

/// <summary>Where a game keeps the counts between two runs.</summary>
public interface IStatisticsPersistentDataService
{
    /// <returns>None before the first save.</returns>
    StatisticsSaveModel? LoadStatisticsPersistenceData();

    void SaveStatisticsPersistentData(StatisticsSaveModel saveModel);
}

/// <summary>Hears each new value.</summary>
public interface IStatisticsEventsListener
{
    void OnStatisticIntValueChanged(string id, int value);

    void OnStatisticDoubleValueChanged(string id, double value);
}

public sealed class StatisticsSaveModel
{
    public Dictionary<string, int> IntValues { get; set; } = [];

    public Dictionary<string, double> DoubleValues { get; set; } = [];
}

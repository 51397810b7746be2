namespace Gatehouse.Framework.Data.Statistics;

public sealed class StatisticsSystem(IStatisticsPersistentDataService storage, IStatisticsEventsListener listener) : IStatisticsSystem
{
    private Dictionary<string, int> _intValues = [];
    private Dictionary<string, double> _doubleValues = [];

    public void Initialize() => Load();

    public void Load()
    {
        var saved = storage.LoadStatisticsPersistenceData();
        _intValues = new(saved?.IntValues ?? []);
        _doubleValues = new(saved?.DoubleValues ?? []);
    }

    public void Dispose()
    {
        // The maps themselves may live on in the last save.
        _intValues = [];
        _doubleValues = [];
    }

    public int GetInt(string id) => _intValues.GetValueOrDefault(id);

    public double GetDouble(string id) => _doubleValues.GetValueOrDefault(id);

    public void SetInt(string id, int value)
    {
        _intValues[id] = value;
        listener.OnStatisticIntValueChanged(id, value);
    }

    public void SetDouble(string id, double value)
    {
        _doubleValues[id] = value;
        listener.OnStatisticDoubleValueChanged(id, value);
    }

    public void AddInt(string id, int value) => SetInt(id, GetInt(id) + value);

    public void AddDouble(string id, double value) => SetDouble(id, GetDouble(id) + value);

    public void Save() =>
        storage.SaveStatisticsPersistentData(new StatisticsSaveModel { IntValues = _intValues, DoubleValues = _doubleValues });
}

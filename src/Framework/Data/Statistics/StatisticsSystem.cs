/*
 * Keeps whole and fractional counts in two separate dictionaries, so one id can hold a value in
 * each. The Add methods go through the setters, which store first and raise the event afterwards,
 * so a listener that reads back sees the new value.
 */
namespace Gatehouse.Framework.Data.Statistics;

/// <summary>For games that count by themselves what their server does not. Each count has a name. What was never counted is 0.</summary>
public sealed class StatisticsSystem
{
    private Dictionary<string, int> _intValues = [];
    private Dictionary<string, double> _doubleValues = [];

    /// <summary>Tells each new value.</summary>
    public event Action<string, int>? IntValueChanged;

    /// <inheritdoc cref="IntValueChanged"/>
    public event Action<string, double>? DoubleValueChanged;

    public int GetInt(string id) => _intValues.GetValueOrDefault(id);

    public double GetDouble(string id) => _doubleValues.GetValueOrDefault(id);

    public void SetInt(string id, int value)
    {
        _intValues[id] = value;
        IntValueChanged?.Invoke(id, value);
    }

    public void SetDouble(string id, double value)
    {
        _doubleValues[id] = value;
        DoubleValueChanged?.Invoke(id, value);
    }

    /// <summary>
    /// An unknown id starts from 0, so a first AddInt of 5 stores 5 and reports 5, the new total
    /// and not the step.
    /// </summary>
    public void AddInt(string id, int value) => SetInt(id, GetInt(id) + value);

    public void AddDouble(string id, double value) => SetDouble(id, GetDouble(id) + value);

    /// <summary>
    /// Replaces both sets whole and raises no event, so listeners must read the loaded values
    /// themselves. The copies keep later counting out of the saved model.
    /// </summary>
    public void Load(StatisticsSaveModel saved) => (_intValues, _doubleValues) = (new(saved.IntValues), new(saved.DoubleValues));

    public StatisticsSaveModel Save() => new() { IntValues = new(_intValues), DoubleValues = new(_doubleValues) };
}

public sealed class StatisticsSaveModel
{
    public Dictionary<string, int> IntValues { get; set; } = [];

    public Dictionary<string, double> DoubleValues { get; set; } = [];
}

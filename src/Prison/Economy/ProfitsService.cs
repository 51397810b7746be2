using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.Economy;

/// <summary>What the prison earns in a game hour; a loss is negative.</summary>
public readonly record struct ProfitsChangedEvent(double Profits, float Multiplier) : IMessageBusEvent;

/// <summary>Knows what the prison earns in a game hour, and what multiplies it in all prisons.</summary>
public sealed class ProfitsService(PrisonGameStaticModel gameData, ProfitsCalculatorService calculator, MessageBus messages)
{
    private const string VideoMultiplierId = "VIDEO_X2";

    private readonly OrderedDictionary<string, ProfitsMultiplierController> _multipliers = [];
    private float _countedMultiplier;

    /// <summary>As of the last refresh.</summary>
    public double Profits { get; private set; }

    public IReadOnlyCollection<ProfitsMultiplierController> Multipliers => _multipliers.Values;

    /// <summary>What videos keep running, for a while each.</summary>
    public ProfitsMultiplierController? VideoMultiplier => Find(VideoMultiplierId);

    /// <summary>Multipliers add up: two that double the income make it three times as much.</summary>
    public float TotalMultiplier
    {
        get
        {
            var total = 1f;
            foreach (var multiplier in _multipliers.Values)
            {
                total += multiplier.IsActive ? multiplier.Template.Multiplier - 1 : 0;
            }

            return total;
        }
    }

    public void Initialize()
    {
        foreach (var (id, template) in gameData.ProfitsMultipliers)
        {
            _multipliers[id] = new ProfitsMultiplierController(template);
        }

        RefreshProfits();
    }

    public void Dispose() => _multipliers.Clear();

    public void Tick(float deltaTime)
    {
        foreach (var multiplier in _multipliers.Values)
        {
            multiplier.Tick(deltaTime);
        }

        if (TotalMultiplier != _countedMultiplier)
        {
            RefreshProfits();
        }
    }

    public void RefreshProfits()
    {
        _countedMultiplier = TotalMultiplier;
        Profits = (calculator.CalculateIncomePerHour() * _countedMultiplier) - calculator.CalculateExpensesPerHour();
        messages.Notify(new ProfitsChangedEvent(Profits, _countedMultiplier));
    }

    public void EnableMultiplier(string id)
    {
        if (Find(id) is { } multiplier)
        {
            multiplier.Start();
            RefreshProfits();
        }
    }

    public ProfitsMultiplierController? Find(string id) => _multipliers.GetValueOrDefault(id);
}

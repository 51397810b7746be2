using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.Data.Statistics;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class CurrencyTests : IStatisticsPersistentDataService, IStatisticsEventsListener
{
    private readonly List<string> _heard = [];
    private readonly StatisticsSystem _statistics;
    private readonly CurrencyController _currency = new();
    private StatisticsSaveModel? _savedStatistics;

    public CurrencyTests()
    {
        _statistics = new StatisticsSystem(this, this);
        _ = new CurrencyStatistic(_currency, _statistics);
    }

    [Fact]
    public void Money_is_spent_while_it_lasts_and_the_totals_keep_what_came_in()
    {
        _currency.AddMoney(120);
        _currency.AddMoney(-20);
        Assert.False(_currency.TrySpendMoney(100.01));
        Assert.True(_currency.TrySpendMoney(100));
        Assert.Equal((0, 100, 100), (_currency.Money, _currency.AccumulatedMoney, _currency.LifetimeMoney));

        _currency.SetMoney(500);
        var saved = _currency.Save();
        _currency.ResetCurrency();
        Assert.Equal((0, 0, 600), (_currency.Money, _currency.AccumulatedMoney, _currency.LifetimeMoney));
        _currency.Load(saved);
        Assert.Equal((500, 600), (_currency.Money, _currency.AccumulatedMoney));

        _currency.TrySpendMoney(200);
        Assert.Equal((300, 500), (_statistics.GetDouble("CURRENT_MONEY"), _statistics.GetDouble("MAX_REACH_MONEY")));
    }

    [Fact]
    public void Counts_outlive_a_save_and_a_load()
    {
        _statistics.Initialize();
        _statistics.AddInt("meals", 5);
        _statistics.AddInt("meals", -2);
        _statistics.SetDouble("money", 0.5);
        _statistics.Save();
        _statistics.Load();
        _statistics.Save();
        _statistics.Dispose();
        Assert.Equal(0, _statistics.GetInt("meals"));

        _statistics.Initialize();
        Assert.Equal((3, 0.5), (_statistics.GetInt("meals"), _statistics.GetDouble("money")));
        Assert.Equal(["meals 5", "meals 3", "money 0.5"], _heard);
    }

    StatisticsSaveModel? IStatisticsPersistentDataService.LoadStatisticsPersistenceData() => _savedStatistics;

    void IStatisticsPersistentDataService.SaveStatisticsPersistentData(StatisticsSaveModel saveModel) => _savedStatistics = saveModel;

    void IStatisticsEventsListener.OnStatisticIntValueChanged(string id, int value) => _heard.Add($"{id} {value}");

    void IStatisticsEventsListener.OnStatisticDoubleValueChanged(string id, double value)
    {
        if (id == "money")
        {
            _heard.Add($"{id} {value}");
        }
    }
}

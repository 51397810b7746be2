using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.Data.Statistics;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class CurrencyTests : ICurrencyEventListener, ICurrencyPersistenceService<CurrencySaveModel>, IStatisticsPersistentDataService, IStatisticsEventsListener
{
    private readonly List<string> _heard = [];
    private readonly StatisticsSystem _statistics;
    private readonly CurrencyController<CurrencyModel, CurrencySaveModel> _currency;
    private CurrencySaveModel _saved = new();
    private StatisticsSaveModel? _savedStatistics;

    public CurrencyTests()
    {
        _statistics = new StatisticsSystem(this, this);
        _currency = new(this, new CurrencyStatistic(_statistics), premium: null, this, new CurrencyModelConverter());
    }

    [Fact]
    public void Money_is_spent_while_it_lasts_and_the_totals_keep_what_came_in()
    {
        _currency.AddMoney(120);
        _currency.AddMoney(-20);
        Assert.False(_currency.SpendMoney(100.01));
        Assert.True(_currency.SpendMoney(100));
        Assert.Equal((0, 100, 100), (_currency.GetMoney(), _currency.GetAccumulatedMoney(), _currency.GetLifeTimeMoney()));
        Assert.Equal(["+120 = 120", "+-20 = 100", "-100 = 0"], _heard);

        _currency.SetMoney(500);
        _currency.Save();
        _currency.ResetCurrency();
        Assert.Equal((0, 0, 600), (_currency.GetMoney(), _currency.GetAccumulatedMoney(), _currency.GetLifeTimeMoney()));
        _currency.Load();
        Assert.Equal((500, 600), (_currency.GetMoney(), _currency.GetAccumulatedMoney()));

        _currency.SpendMoney(200);
        Assert.Equal((300, 500), (_statistics.GetDouble("CURRENT_MONEY"), _statistics.GetDouble("MAX_REACH_MONEY")));
        Assert.Equal((0, false, false), (_currency.GetPremiumAmount(), _currency.CanAffordPremiumPrice(0), _currency.SpendPremiumResource(0)));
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

    void ICurrencyEventListener.OnMoneyAdded(double delta, double total) => _heard.Add($"+{delta} = {total}");

    void ICurrencyEventListener.OnMoneySpent(double delta, double total) => _heard.Add($"-{delta} = {total}");

    void ICurrencyEventListener.OnGemsAdded(int delta, int total) => _heard.Add("gems");

    void ICurrencyEventListener.OnGemsSpent(int delta, int total) => _heard.Add("gems");

    CurrencySaveModel ICurrencyPersistenceService<CurrencySaveModel>.Load() => _saved;

    void ICurrencyPersistenceService<CurrencySaveModel>.Save(CurrencySaveModel model) => _saved = model;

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

/*
 * Exercises the currency controller and the statistics store, first joined by a CurrencyStatistic
 * and then the store alone. The link is made in the constructor, before money moves, and its
 * effect is read from the statistics at the end of the first test. xUnit builds a new instance for
 * each test, so balances, counts and subscriptions don't pass from one to the other.
 */
using Gatehouse.Framework.Data.Currency;
using Gatehouse.Framework.Data.Statistics;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class CurrencyTests
{
    private readonly StatisticsSystem _statistics = new();
    private readonly CurrencyController _currency = new();

    public CurrencyTests() => _ = new CurrencyStatistic(_currency, _statistics);

    [Fact]
    public void Money_is_spent_while_it_lasts_and_the_totals_keep_what_came_in()
    {
        // A negative amount lowers the totals too: 120 - 20 leaves 100, and spending that 100
        // empties the balance but not the totals.
        _currency.AddMoney(120);
        _currency.AddMoney(-20);
        Assert.False(_currency.TrySpendMoney(100.01));
        Assert.True(_currency.TrySpendMoney(100));
        Assert.Equal((0, 100, 100), (_currency.Money, _currency.AccumulatedMoney, _currency.LifetimeMoney));

        // Going from 0 to 500 counts as 500 coming in, so the lifetime total rises from 100 to 600
        // and survives the reset.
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
        var heard = new List<string>();
        // The event carries the new count and not the change: adding -2 to 5 is heard as "meals
        // 3".
        _statistics.IntValueChanged += (id, value) => heard.Add($"{id} {value}");
        _statistics.AddInt("meals", 5);
        _statistics.AddInt("meals", -2);
        _statistics.SetDouble("money", 0.5);
        var saved = _statistics.Save();
        _statistics.SetInt("meals", 0);

        var later = new StatisticsSystem();
        later.Load(saved);
        Assert.Equal((3, 0.5, 0), (later.GetInt("meals"), later.GetDouble("money"), later.GetInt("showers")));
        Assert.Equal(["meals 5", "meals 3", "meals 0"], heard);
    }
}

using Gatehouse.Framework.Data.Statistics;

namespace Gatehouse.Framework.Data.Currency;

/// <summary>For games that count their money: what there is, the most there was, and everything that came in.</summary>
public sealed class CurrencyStatistic
{
    public const string CurrentMoney = "CURRENT_MONEY";
    public const string MaxReachMoney = "MAX_REACH_MONEY";
    public const string AccumulatedMoney = "ACUMULATED_MONEY";

    public CurrencyStatistic(CurrencyController currency, StatisticsSystem statistics)
    {
        currency.MoneySpent += _ => statistics.SetDouble(CurrentMoney, currency.Money);
        currency.MoneyAdded += amount =>
        {
            statistics.AddDouble(AccumulatedMoney, amount);
            statistics.SetDouble(CurrentMoney, currency.Money);
            if (currency.Money > statistics.GetDouble(MaxReachMoney))
            {
                statistics.SetDouble(MaxReachMoney, currency.Money);
            }
        };
    }
}

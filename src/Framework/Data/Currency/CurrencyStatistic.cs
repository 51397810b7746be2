using Gatehouse.Framework.Data.Statistics;

namespace Gatehouse.Framework.Data.Currency;

public static class CurrencyStatisticConstants
{
    public const string CurrentMoney = "CURRENT_MONEY";
    public const string MaxReachMoney = "MAX_REACH_MONEY";
    public const string AccumulatedMoney = "ACUMULATED_MONEY";
}

public sealed class CurrencyStatistic(IStatisticsSystem statistics) : ICurrencyStatistic
{
    public void SetCurrentMoney(double amount) => statistics.SetDouble(CurrencyStatisticConstants.CurrentMoney, amount);

    public void SetMaxReachedMoney(double amount)
    {
        if (amount > statistics.GetDouble(CurrencyStatisticConstants.MaxReachMoney))
        {
            statistics.SetDouble(CurrencyStatisticConstants.MaxReachMoney, amount);
        }
    }

    public void AddToAccumulatedMoney(double amount) => statistics.AddDouble(CurrencyStatisticConstants.AccumulatedMoney, amount);
}

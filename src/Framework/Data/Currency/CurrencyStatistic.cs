using Gatehouse.Framework.Data.Statistics;

namespace Gatehouse.Framework.Data.Currency;

public static class CurrencyStatisticConstants
{
    public const string CURRENT_MONEY = "CURRENT_MONEY";
    public const string MAX_REACH_MONEY = "MAX_REACH_MONEY";
    public const string ACUMULATED_MONEY = "ACUMULATED_MONEY";
}

public sealed class CurrencyStatistic(IStatisticsSystem statistics) : ICurrencyStatistic
{
    public void SetCurrentMoney(double amount) => statistics.SetDouble(CurrencyStatisticConstants.CURRENT_MONEY, amount);

    public void SetMaxReachedMoney(double amount)
    {
        if (amount > statistics.GetDouble(CurrencyStatisticConstants.MAX_REACH_MONEY))
        {
            statistics.SetDouble(CurrencyStatisticConstants.MAX_REACH_MONEY, amount);
        }
    }

    public void AddToAccumulatedMoney(double amount) => statistics.AddDouble(CurrencyStatisticConstants.ACUMULATED_MONEY, amount);
}

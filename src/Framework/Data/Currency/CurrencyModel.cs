namespace Gatehouse.Framework.Data.Currency;

/// <summary>Money, and what has come in. Saves hold it as it is.</summary>
public sealed record CurrencyModel
{
    public double Money { get; set; }

    /// <summary>What the game has set aside.</summary>
    public double MoneyPending { get; set; }

    /// <summary>Everything added since the last reset.</summary>
    public double AccumulatedMoney { get; set; }

    /// <summary>Everything ever added.</summary>
    public double LifetimeMoney { get; set; }
}

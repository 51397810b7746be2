namespace Gatehouse.Framework.Data.Currency;

public class CurrencyModel
{
    public double Money { get; set; }

    /// <summary>What the game has set aside.</summary>
    public double MoneyPending { get; set; }

    public double AccumulatedMoney { get; set; }

    public double LifetimeMoney { get; set; }
}

/// <summary>Money as a save holds it.</summary>
public class CurrencySaveModel
{
    public double Money { get; set; }

    public double MoneyPending { get; set; }

    public double AccumulatedMoney { get; set; }

    public double LifetimeMoney { get; set; }

    public void SetFromModel(CurrencyModel model) =>
        (Money, MoneyPending, AccumulatedMoney, LifetimeMoney) =
        (model.Money, model.MoneyPending, model.AccumulatedMoney, model.LifetimeMoney);
}

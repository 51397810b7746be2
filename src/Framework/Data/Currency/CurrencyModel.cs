namespace Gatehouse.Framework.Data.Currency;

public class CurrencyModel
{
    public double money { get; set; }

    /// <summary>What the game has set aside.</summary>
    public double moneyPending { get; set; }

    public double accumulatedMoney { get; set; }

    public double lifetimeMoney { get; set; }
}

/// <summary>Money as a save holds it.</summary>
public class CurrencySaveModel
{
    public double money { get; set; }

    public double moneyPending { get; set; }

    public double accumulatedMoney { get; set; }

    public double lifetimeMoney { get; set; }

    public void SetFromModel(CurrencyModel model) =>
        (money, moneyPending, accumulatedMoney, lifetimeMoney) =
        (model.money, model.moneyPending, model.accumulatedMoney, model.lifetimeMoney);
}

namespace Gatehouse.Framework.Data.Currency;

/// <summary>Keeps a game's money.</summary>
public class CurrencyController
{
    private CurrencyModel _model = new();

    public event Action<double>? MoneyAdded;

    public event Action<double>? MoneySpent;

    public double Money => _model.Money;

    public double AccumulatedMoney => _model.AccumulatedMoney;

    public double LifetimeMoney => _model.LifetimeMoney;

    public double MoneyPending
    {
        get => _model.MoneyPending;
        set => _model.MoneyPending = value;
    }

    /// <summary>A negative amount is a loss, which may lead below zero.</summary>
    public void AddMoney(double amount)
    {
        _model.Money += amount;
        _model.AccumulatedMoney += amount;
        _model.LifetimeMoney += amount;
        MoneyAdded?.Invoke(amount);
    }

    public bool CanAffordMoneyPrice(double amount) => _model.Money >= amount;

    /// <returns>False, and nothing is spent, when there is too little.</returns>
    public bool TrySpendMoney(double amount)
    {
        if (!CanAffordMoneyPrice(amount))
        {
            return false;
        }

        _model.Money -= amount;
        MoneySpent?.Invoke(amount);
        return true;
    }

    public void SetMoney(double amount)
    {
        _model.Money = 0;
        AddMoney(amount);
    }

    /// <summary>Begins anew; only what ever came in is remembered.</summary>
    public void ResetCurrency() => _model = new CurrencyModel { LifetimeMoney = _model.LifetimeMoney };

    public void Load(CurrencyModel saved) => _model = saved with { };

    public CurrencyModel Save() => _model with { };
}

namespace Gatehouse.Framework.Data.Currency;

public sealed class CurrencyController<MODEL, SAVE_MODEL>(
    ICurrencyEventListener? listener,
    ICurrencyStatistic? statistic,
    ICurrencyPremiumResourceProvider? premium,
    ICurrencyPersistenceService<SAVE_MODEL> persistence,
    ICurrencyModelConverter<MODEL, SAVE_MODEL> converter) : ICurrencyController
    where MODEL : CurrencyModel, new()
{
    private MODEL _model = new();

    public double GetMoney() => _model.Money;

    public double GetMoneyPending() => _model.MoneyPending;

    public double GetAccumulatedMoney() => _model.AccumulatedMoney;

    public double GetLifeTimeMoney() => _model.LifetimeMoney;

    public void AddMoney(double amount)
    {
        _model.Money += amount;
        _model.AccumulatedMoney += amount;
        _model.LifetimeMoney += amount;
        listener?.OnMoneyAdded(amount, _model.Money);
        statistic?.AddToAccumulatedMoney(amount);
        statistic?.SetCurrentMoney(_model.Money);
        statistic?.SetMaxReachedMoney(_model.Money);
    }

    public bool CanAffordMoneyPrice(double amount) => _model.Money >= amount;

    public bool SpendMoney(double amount)
    {
        if (!CanAffordMoneyPrice(amount))
        {
            return false;
        }

        _model.Money -= amount;
        listener?.OnMoneySpent(amount, _model.Money);
        statistic?.SetCurrentMoney(_model.Money);
        return true;
    }

    public void SetMoney(double amount)
    {
        _model.Money = 0;
        AddMoney(amount);
    }

    public void SetMoneyPending(double amount) => _model.MoneyPending = amount;

    public void ResetCurrency()
    {
        _model.Money = 0;
        _model.MoneyPending = 0;
        _model.AccumulatedMoney = 0;
    }

    public int GetPremiumAmount() => premium?.GetActualAmount() ?? 0;

    public bool CanAffordPremiumPrice(int amount) => premium?.GetActualAmount() >= amount;

    public void AddPremiumResource(int amount) => premium?.Add(amount);

    public bool SpendPremiumResource(int amount)
    {
        if (!CanAffordPremiumPrice(amount))
        {
            return false;
        }

        premium?.Spend(amount);
        return true;
    }

    public void Load() => _model = converter.FromSaveToModel(persistence.Load());

    public void Save() => persistence.Save(converter.FromModelToSave(_model));
}

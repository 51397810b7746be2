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

    public double GetMoney() => _model.money;

    public double GetMoneyPending() => _model.moneyPending;

    public double GetAccumulatedMoney() => _model.accumulatedMoney;

    public double GetLifeTimeMoney() => _model.lifetimeMoney;

    public void AddMoney(double amount)
    {
        _model.money += amount;
        _model.accumulatedMoney += amount;
        _model.lifetimeMoney += amount;
        listener?.OnMoneyAdded(amount, _model.money);
        statistic?.AddToAccumulatedMoney(amount);
        statistic?.SetCurrentMoney(_model.money);
        statistic?.SetMaxReachedMoney(_model.money);
    }

    public bool CanAffordMoneyPrice(double amount) => _model.money >= amount;

    public bool SpendMoney(double amount)
    {
        if (!CanAffordMoneyPrice(amount))
        {
            return false;
        }

        _model.money -= amount;
        listener?.OnMoneySpent(amount, _model.money);
        statistic?.SetCurrentMoney(_model.money);
        return true;
    }

    public void SetMoney(double amount)
    {
        _model.money = 0;
        AddMoney(amount);
    }

    public void SetMoneyPending(double amount) => _model.moneyPending = amount;

    public void ResetCurrency()
    {
        _model.money = 0;
        _model.moneyPending = 0;
        _model.accumulatedMoney = 0;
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

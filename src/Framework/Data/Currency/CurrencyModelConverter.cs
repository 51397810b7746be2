namespace Gatehouse.Framework.Data.Currency;

public sealed class CurrencyModelConverter : ICurrencyModelConverter<CurrencyModel, CurrencySaveModel>
{
    public CurrencyModel FromSaveToModel(CurrencySaveModel model) => new()
    {
        money = model.money,
        moneyPending = model.moneyPending,
        accumulatedMoney = model.accumulatedMoney,
        lifetimeMoney = model.lifetimeMoney,
    };

    public CurrencySaveModel FromModelToSave(CurrencyModel model)
    {
        var save = new CurrencySaveModel();
        save.SetFromModel(model);
        return save;
    }
}

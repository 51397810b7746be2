/*
 * Copies amounts between the working model and its save form, making a new object each way.
 */
namespace Gatehouse.Framework.Data.Currency;

public sealed class CurrencyModelConverter : ICurrencyModelConverter<CurrencyModel, CurrencySaveModel>
{
    /// <summary>
    /// A member added to the model must be listed here, or it loads as zero.
    /// </summary>
    public CurrencyModel FromSaveToModel(CurrencySaveModel model) => new()
    {
        Money = model.Money,
        MoneyPending = model.MoneyPending,
        AccumulatedMoney = model.AccumulatedMoney,
        LifetimeMoney = model.LifetimeMoney,
    };

    public CurrencySaveModel FromModelToSave(CurrencyModel model)
    {
        var save = new CurrencySaveModel();
        save.SetFromModel(model);
        return save;
    }
}

/*
 * Presents a sale's data to the game through a read-mostly interface. A new IncrementalSale starts
 * with blank data, and AssociateWith then swaps in the real one, so it has to run before the
 * values mean anything. The properties read the current data on each call and keep no copies.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Sales;

public interface IIncrementalSale : IModel
{
    IncrementalSaleDynamicModel Data { get; }

    string Prize { get; }

    string Type { get; }

    int Amount { get; }

    int Limit { get; }

    string Resource { get; }

    int BasePrice { get; }

    int Multiplier { get; }

    int TimesPurchased { get; }

    int EndTime { get; }

    /// <summary>
    /// Replaces the data object whole; an id set on the earlier one doesn't carry over.
    /// </summary>
    void AssociateWith(IncrementalSaleDynamicModel data);
}

public sealed class IncrementalSale : IIncrementalSale
{
    public IncrementalSaleDynamicModel Data { get; private set; } = new();

    public string Id
    {
        get => Data.Id;
        set => Data.Id = value;
    }

    public string Prize => Data.Prize;

    public string Type => Data.Type;

    public int Amount => Data.Amount;

    public int Limit => Data.Limit;

    public string Resource => Data.Resource;

    public int BasePrice => Data.BasePrice;

    public int Multiplier => Data.ByPurchaseMultiplier;

    public int TimesPurchased => Data.TimesPurchased;

    public int EndTime => Data.EndTime;

    public void AssociateWith(IncrementalSaleDynamicModel data) => Data = data;
}

using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Framework.Data.Sales;

public interface ISale : IModel
{
    SaleDynamicModel Data { get; }

    string InAppId { get; }

    /// <summary>The pack on sale, once the sale has been linked to it.</summary>
    InAppStaticModel? InApp { get; set; }

    int StartTime { get; }

    int EndTime { get; }

    /// <summary>What to show until the store names its own price. Only linked sales have one.</summary>
    float Price { get; }

    void AssociateWith(SaleDynamicModel data);

    /// <summary>Whether the pack fills the storage of that resource. Only linked sales know.</summary>
    bool IsWarehouseFilled(string resourceName);
}

public sealed class Sale : ISale
{
    public SaleDynamicModel Data { get; private set; } = new();

    public InAppStaticModel? InApp { get; set; }

    public string Id
    {
        get => Data.Id;
        set => Data.Id = value;
    }

    public string InAppId => Data.InApp;

    public int StartTime => Data.StartTime;

    public int EndTime => Data.EndTime;

    public float Price => InApp!.Pseudoprice;

    public void AssociateWith(SaleDynamicModel data) => Data = data;

    public bool IsWarehouseFilled(string resourceName) => InApp!.IsWarehouseFilled(resourceName);
}

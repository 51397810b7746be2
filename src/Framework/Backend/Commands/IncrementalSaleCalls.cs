/*
 * Buys or refreshes incremental sales. Both calls build on CallOnIncrementalSales, which empties
 * the local sales once the server says that none are left.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Sales;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

/// <summary>A request after which the player may have no incremental sales any more.</summary>
public abstract class CallOnIncrementalSales(string command) : CallOnPlayerData(command)
{
    [Inject]
    private readonly IncrementalSalesWarehouse _warehouse = null!;

    /// <summary>
    /// Stays false when the answer lacks the field, and then the sales are kept.
    /// </summary>
    [JsonProperty]
    public bool NoIncrementalSales { get; private set; }

    protected override void OnTerminatedOk()
    {
        // The sales in the player's data and in the warehouse are cleared together, and before the
        // base method, so whatever that sets off finds both empty.
        if (NoIncrementalSales)
        {
            DynamicData.IncrementalSales.Clear();
            _warehouse.Clear();
        }

        base.OnTerminatedOk();
    }
}

public sealed class CallPurchaseIncrementalSale() : CallOnIncrementalSales("IncrementalSales/Purchase")
{
    [JsonProperty("characters_created")]
    public Dictionary<string, string> CharactersCreated { get; private set; } = [];

    [JsonProperty("items_created")]
    public Dictionary<string, string> ItemsCreated { get; private set; } = [];

    public string IncrementalSaleId { set => AddParameter("incrementalSaleId", value); }
}

public sealed class CallRefreshIncrementalSales() : CallOnIncrementalSales("IncrementalSales/Refresh");

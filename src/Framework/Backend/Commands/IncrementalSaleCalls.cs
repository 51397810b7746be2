using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Sales;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

/// <summary>A request after which the player may have no incremental sales any more.</summary>
public abstract class CallOnIncrementalSales(string command) : CallOnPlayerData(command)
{
    [Inject]
    private readonly IncrementalSalesWarehouse _warehouse = null!;

    [JsonProperty]
    public bool noIncrementalSales { get; private set; }

    protected override void OnTerminatedOk()
    {
        if (noIncrementalSales)
        {
            foreach (var id in dynamicData.IncrementalSales.ToArray())
            {
                dynamicData.RemoveIncrementalSale(id);
            }

            _warehouse.Clear();
        }

        base.OnTerminatedOk();
    }
}

public sealed class CallPurchaseIncrementalSale() : CallOnIncrementalSales("IncrementalSales/Purchase")
{
    [JsonProperty]
    public Dictionary<string, string> characters_created { get; private set; } = [];

    [JsonProperty]
    public Dictionary<string, string> items_created { get; private set; } = [];

    public string incrementalSaleId { set => AddParameter("incrementalSaleId", value); }
}

public sealed class CallRefreshIncrementalSales() : CallOnIncrementalSales("IncrementalSales/Refresh");

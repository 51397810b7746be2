using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Redeems a pack that was on sale.</summary>
public sealed class CallPurchaseSale() : CallInApp("Sales/Purchase")
{
    [JsonProperty]
    public bool NoSales { get; private set; }

    public string SaleId { set => AddParameter("saleId", value); }
}

public sealed class CallRefreshSales() : CallOnPlayerData("Sales/Refresh")
{
    [JsonProperty]
    public bool NoSales { get; private set; }
}

/*
 * Redeems a store pack bought on sale and refreshes the sales; either answer can say that no sales
 * are left.
 */
using Gatehouse.Framework.Backend.Requests;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

/// <summary>Redeems a pack that was on sale.</summary>
public sealed class CallPurchaseSale() : CallInApp("Sales/Purchase")
{
    [JsonProperty]
    public bool noSales { get; private set; }

    /// <summary>
    /// Goes along with the receipt and the other parameters of CallInApp.
    /// </summary>
    public string saleId { set => AddParameter("saleId", value); }
}

public sealed class CallRefreshSales() : CallOnPlayerData("Sales/Refresh")
{
    [JsonProperty]
    public bool noSales { get; private set; }
}

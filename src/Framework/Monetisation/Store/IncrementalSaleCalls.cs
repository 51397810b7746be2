using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>For games whose sales grow dearer with each purchase: a request after which the player may have none any more.</summary>
public abstract class CallOnIncrementalSales(string command) : CallOnPlayerData(command)
{
    [JsonProperty]
    public bool NoIncrementalSales { get; private set; }

    protected internal override Task OnTerminatedOk()
    {
        if (NoIncrementalSales)
        {
            DynamicData.IncrementalSales.Clear();
        }

        return Task.CompletedTask;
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

using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>A request about sales that grow dearer with each purchase. The player may have none any more after it.</summary>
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
    /// <summary>What each of them is, by its id.</summary>
    [JsonProperty("characters_created")]
    public Dictionary<string, string> CharactersCreated { get; private set; } = [];

    /// <inheritdoc cref="CharactersCreated"/>
    [JsonProperty("items_created")]
    public Dictionary<string, string> ItemsCreated { get; private set; } = [];

    public string IncrementalSaleId { set => AddParameter("incrementalSaleId", value); }
}

public sealed class CallRefreshIncrementalSales() : CallOnIncrementalSales("IncrementalSales/Refresh");

using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>Redeems a pack that the store has sold.</summary>
public class CallInApp : CallOnPlayerData
{
    public CallInApp()
        : this("Buy/InApp")
    {
    }

    protected CallInApp(string command)
        : base(command)
    {
    }

    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    /// <summary>The store's own id of the purchase.</summary>
    [JsonProperty]
    public string Tid { get; private set; } = "";

    public string InApp { set => AddParameter("inApp", value); }

    public string Receipt { set => AddParameter("receipt", value); }

    /// <summary>The store's signature of the receipt.</summary>
    public string Key { set => AddParameter("key", value); }

    /// <summary>The price as the store writes it.</summary>
    public string QuantityString { set => AddParameter("quantityStrign", value); }

    public string Quantity { set => AddParameter("quantity", value); }

    public string CurrencyCode { set => AddParameter("currencyCode", value); }

    public string PackName { set => AddParameter("packName", value); }

    public string Idfa { set => AddParameter("idfa", value); }

    public float Price { set => AddParameter("price", value); }
}

/// <summary>Buys a pack that is paid with a resource.</summary>
public sealed class CallInGame() : CallSessionBinded("Buy/InGame")
{
    [Inject, JsonProperty]
    public UserModel Player { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    public string InGame { set => AddParameter("inGame", value); }
}

/// <summary>Asks whether a purchase was redeemed.</summary>
public sealed class CallTestTid() : CallWithSession("Buy/Test")
{
    /// <summary>Whether it was.</summary>
    [JsonProperty]
    public bool V { get; private set; }

    public string Tid { set => AddParameter("tid", value); }
}

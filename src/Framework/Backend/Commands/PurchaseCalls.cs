using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Prizes;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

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
    public List<GachaPrizesModel> prizes { get; private set; } = [];

    /// <summary>The store's own id of the purchase.</summary>
    [JsonProperty]
    public string tid { get; private set; } = "";

    public string inApp { set => AddParameter("inApp", value); }

    public string receipt { set => AddParameter("receipt", value); }

    /// <summary>The store's signature of the receipt.</summary>
    public string key { set => AddParameter("key", value); }

    /// <summary>The price as the store writes it.</summary>
    public string quantityString { set => AddParameter("quantityStrign", value); }

    public string quantity { set => AddParameter("quantity", value); }

    public string currencyCode { set => AddParameter("currencyCode", value); }

    public string packName { set => AddParameter("packName", value); }

    public string idfa { set => AddParameter("idfa", value); }

    public float price { set => AddParameter("price", value); }
}

/// <summary>Buys a pack that is paid with a resource.</summary>
public sealed class CallInGame() : CallSessionBinded("Buy/InGame")
{
    [Inject, JsonProperty]
    public UserModel player { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    [JsonProperty]
    public List<GachaPrizesModel> prizes { get; private set; } = [];

    public string inGame { set => AddParameter("inGame", value); }
}

/// <summary>Asks whether a purchase was redeemed.</summary>
public sealed class CallTestTid() : CallWithSession("Buy/Test")
{
    /// <summary>Whether it was.</summary>
    [JsonProperty]
    public bool v { get; private set; }

    public string tid { set => AddParameter("tid", value); }
}

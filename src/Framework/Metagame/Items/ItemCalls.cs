/*
 * Holds the requests that craft or improve an item. CallOnItem gives both the session, the time
 * and the places for the reply.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Items;

public abstract class CallOnItem(string command) : CallWithSession(command)
{
    /// <summary>
    /// The user and the state below are injected and also JSON properties, so a reply can fill the
    /// objects the game already holds.
    /// </summary>
    [Inject, JsonProperty]
    public UserModel Model { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    [JsonProperty]
    public string Message { get; private set; } = "";

    public int Time { set => AddParameter("Time", $"{value}"); }
}

public sealed class CallCraftItem() : CallOnItem("Item/Craft")
{
    public string DynamicId { set => AddParameter("dynamic_id", value); }

    /// <summary>The definition of what is made.</summary>
    public string Item { set => AddParameter("item", value); }

    /// <summary>
    /// Passed as a number, whereas Time above is turned into text first.
    /// </summary>
    public int Quantity { set => AddParameter("quantity", value); }

    public string CraftInventory { set => AddParameter("craft_inventory", value); }
}

public sealed class CallImproveItem() : CallOnItem("/ItemService/ImproveItem")
{
    public string Id { set => AddParameter("Id", value); }
}

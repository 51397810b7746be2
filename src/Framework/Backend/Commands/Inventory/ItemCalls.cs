/*
 * Crafts and improves items. CallOnItem gives both requests the time parameter and takes the
 * player, the game state and a message from the answer.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands.Inventory;

public abstract class CallOnItem(string command) : CallWithSession(command)
{
    /// <summary>
    /// Injected before the answer is read, so Json.NET fills this model rather than a new one.
    /// </summary>
    [Inject, JsonProperty]
    public UserModel model { get; private set; } = null!;

    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    [JsonProperty]
    public string message { get; private set; } = "";

    /// <summary>
    /// The key is Time with a capital, unlike the inventory calls, which send time.
    /// </summary>
    public int time { set => AddParameter("Time", $"{value}"); }
}

public sealed class CallCraftItem() : CallOnItem("Item/Craft")
{
    public string dynamicId { set => AddParameter("dynamic_id", value); }

    /// <summary>The definition of what is made.</summary>
    public string item { set => AddParameter("item", value); }

    public int quantity { set => AddParameter("quantity", value); }

    public string craftInventory { set => AddParameter("craft_inventory", value); }
}

/// <summary>
/// The item goes under the key Id here, while crafting uses dynamic_id.
/// </summary>
public sealed class CallImproveItem() : CallOnItem("/ItemService/ImproveItem")
{
    public string id { set => AddParameter("Id", value); }
}

/*
 * Moves, swaps and removes items of an inventory on the server. InventoryCall holds what the three
 * requests share: the inventory's id, the time, and the game state and message that come back.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Requests;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands.Inventory;

public abstract class InventoryCall(string command) : CallWithSession(command)
{
    [Inject, JsonProperty]
    public GameDynamicModel dynamicData { get; private set; } = null!;

    [JsonProperty]
    public string message { get; private set; } = "";

    public string dynamicInventoryId { set => AddParameter("dynamicInventoryId", value); }

    public int time { set => AddParameter("time", $"{value}"); }
}

/// <summary>
/// The source slot goes with dynamicInventoryId, while the target has an inventory id of its own,
/// so an item can change inventories.
/// </summary>
public sealed class CallMove() : InventoryCall("/InventoryService/Move")
{
    public string sourceSlotId { set => AddParameter("sourceSlotId", value); }

    public string targetInventoryId { set => AddParameter("targetInventoryId", value); }

    public string targetSlotId { set => AddParameter("targetSlotId", value); }
}

/// <summary>
/// Names no target inventory: dynamicInventoryId is the only one sent for both slots.
/// </summary>
public sealed class CallSwap() : InventoryCall("/InventoryService/Swap")
{
    public string sourceSlotId { set => AddParameter("sourceSlotId", value); }

    public string targetSlotId { set => AddParameter("targetSlotId", value); }
}

public sealed class CallRemove() : InventoryCall("/InventoryService/Remove")
{
    /// <summary>
    /// Handed on as text, as the time is.
    /// </summary>
    public int quantity { set => AddParameter("quantity", $"{value}"); }

    public string dynamicItemId { set => AddParameter("dynamicItemId", value); }
}

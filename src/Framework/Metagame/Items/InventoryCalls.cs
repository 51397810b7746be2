/*
 * Holds the requests that move, swap or remove things in an inventory. InventoryCall carries what
 * they share, and its setters, like those of the calls built on it, write straight into the
 * parameters.
 */
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Items;

public abstract class InventoryCall(string command) : CallWithSession(command)
{
    /// <summary>
    /// Injected and a JSON property at once, so the reply's data has the player's existing state to
    /// go into.
    /// </summary>
    [Inject, JsonProperty]
    public GameDynamicModel DynamicData { get; private set; } = null!;

    [JsonProperty]
    public string Message { get; private set; } = "";

    public string DynamicInventoryId { set => AddParameter("dynamicInventoryId", value); }

    /// <summary>
    /// Goes as text: 5 is sent as "5".
    /// </summary>
    public int Time { set => AddParameter("time", $"{value}"); }
}

public sealed class CallMove() : InventoryCall("/InventoryService/Move")
{
    public string SourceSlotId { set => AddParameter("sourceSlotId", value); }

    public string TargetInventoryId { set => AddParameter("targetInventoryId", value); }

    public string TargetSlotId { set => AddParameter("targetSlotId", value); }
}

/// <summary>
/// Names no target inventory, unlike a move: both slots go with DynamicInventoryId alone.
/// </summary>
public sealed class CallSwap() : InventoryCall("/InventoryService/Swap")
{
    public string SourceSlotId { set => AddParameter("sourceSlotId", value); }

    public string TargetSlotId { set => AddParameter("targetSlotId", value); }
}

public sealed class CallRemoveItem() : InventoryCall("/InventoryService/Remove")
{
    public int Quantity { set => AddParameter("quantity", $"{value}"); }

    public string DynamicItemId { set => AddParameter("dynamicItemId", value); }
}

using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>
/// The player's things. What the rules allow is done at once; the game server hears of it afterwards and does the same. When
/// the two disagree, the game starts anew from what the server knows.
/// </summary>
public sealed class ItemSystem(
    ItemOperations operations,
    GameStaticModel gameData,
    GameDynamicModel player,
    UserController user,
    ServerTimeController serverTime,
    WebCallJsonEngine server,
    MessageBusController messageBus,
    RandomIdGenerator ids)
{
    private int _underWay;

    /// <summary>Something lies elsewhere, or is another.</summary>
    public event Action? Changed;

    public Item? FindItem(string id) => operations.FindItem(id);

    public Inventory? FindInventory(string id) => operations.FindInventory(id);

    /// <summary>The player's first inventory of that kind.</summary>
    public Inventory? FindInventoryByTemplate(string templateId) =>
        player.Inventories.Values.FirstOrDefault(inventory => inventory.TemplateId == templateId) is { } data ? FindInventory(data.Id) : null;

    /// <inheritdoc cref="ItemOperations.MoveOrSwap"/>
    public int MoveOrSwap(string sourceInventory, int sourcePosition, string targetInventory, int targetPosition)
    {
        InventoryCall call = sourceInventory == targetInventory
            ? new CallSwap { SourceSlotId = $"{sourcePosition}", TargetSlotId = $"{targetPosition}" }
            : new CallMove { SourceSlotId = $"{sourcePosition}", TargetInventoryId = targetInventory, TargetSlotId = $"{targetPosition}" };
        (call.DynamicInventoryId, call.Time) = (sourceInventory, serverTime.GetServerTimestamp());
        return Do(
            () => operations.MoveOrSwap(sourceInventory, sourcePosition, targetInventory, targetPosition),
            call,
            () => (ItemAt(sourceInventory, sourcePosition), ItemAt(targetInventory, targetPosition)));
    }

    /// <inheritdoc cref="ItemOperations.Remove"/>
    public int Remove(string inventoryId, int position, int quantity)
    {
        var id = ItemAt(inventoryId, position) ?? "";
        return Do(
            () => operations.Remove(inventoryId, position, quantity),
            new CallRemoveItem { Time = serverTime.GetServerTimestamp(), DynamicInventoryId = inventoryId, DynamicItemId = id, Quantity = quantity },
            () => (ItemAt(inventoryId, position), player.Items.GetValueOrDefault(id)?.Quantity));
    }

    /// <inheritdoc cref="ItemOperations.ImproveItem"/>
    /// <param name="id">The thing.</param>
    /// <param name="resources">Where the materials lie.</param>
    /// <param name="answered">Hears whether the server has done the same.</param>
    public int ImproveItem(string id, Inventory resources, Action<bool>? answered = null) => Do(
        () => operations.ImproveItem(id, resources),
        new CallImproveItem { Time = serverTime.GetServerTimestamp(), Id = id },
        answered: answered);

    /// <summary>Makes one thing for the price and the materials of its recipe.</summary>
    /// <param name="templateId">What is made.</param>
    /// <param name="resources">Where the materials lie, and where it goes.</param>
    /// <param name="answered">Hears whether the server has done the same.</param>
    public int CraftItem(string templateId, Inventory resources, Action<bool>? answered = null)
    {
        var id = resources.GetItemByTemplate(templateId)?.Id ?? ids.GenerateNewId();
        return Do(
            () =>
            {
                var recipe = gameData.Items.Find(templateId);
                var code = operations.CraftItem(id, templateId, resources, user.GetResourceAmount(recipe?.CraftingCurrency ?? ""));
                if (code == ErrorCodes.ItemsNone)
                {
                    user.SpendResource(recipe!.CraftingCurrency, recipe.CraftingCost);
                }

                return code;
            },
            new CallCraftItem { Time = serverTime.GetServerTimestamp(), Item = templateId, DynamicId = id, CraftInventory = resources.Id, Quantity = 1 },
            answered: answered);
    }

    /// <param name="operate">What is done here.</param>
    /// <param name="call">Lets the server do it.</param>
    /// <param name="look">Looks at what must be the same when the answer has come.</param>
    /// <param name="answered">Hears how it has ended.</param>
    private int Do(Func<int> operate, CallBase call, Func<object>? look = null, Action<bool>? answered = null)
    {
        var before = player.Items.Keys.ToArray();
        var code = operate();
        if (code == ErrorCodes.ItemsNone)
        {
            Tell(call, [.. before.Except(player.Items.Keys)], [.. player.Items.Keys.Except(before)], look, answered).Forget();
            Changed?.Invoke();
        }

        return code;
    }

    private async Task Tell(CallBase call, string[] gone, string[] made, Func<object>? look, Action<bool>? answered)
    {
        var expected = look?.Invoke();
        _underWay++;
        try
        {
            await server.Send(call, server);
        }
        finally
        {
            _underWay--;
        }

        // Answers never remove: an earlier one may have brought back what is gone, and no later one takes away what was not made,
        // or what the server has put onto a stack that the game had not heard of. What lies in a slot stays: more of what was
        // used up may have come.
        var stored = player.Inventories.Values.SelectMany(inventory => inventory.Slots, (_, slot) => slot.ItemId);
        Array.ForEach(call.IsOk ? [.. gone.Concat(made).Except(stored)] : made, id => player.Items.Remove(id));
        if (!call.IsOk || !Equals(look?.Invoke(), expected))
        {
            messageBus.Notify(new SyncErrorEvent(call.ErrorCode));
        }
        else if (_underWay == 0)
        {
            // The answers before the last one tell how things stood earlier.
            Changed?.Invoke();
        }

        answered?.Invoke(call.IsOk);
    }

    private string? ItemAt(string inventoryId, int position) =>
        player.Inventories.GetValueOrDefault(inventoryId)?.GetSlotByPosition(position)?.ItemId;
}

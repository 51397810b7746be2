/*
 * Runs every item command through Do, which hands the player's items and inventories to
 * ItemOperations and goes by the code that comes back: ItemsNone stores the changes, anything else
 * is thrown as a refusal. Craft also takes the payment and raises a count beforehand, on an
 * account that is not yet stored. Improve tries one inventory after another; its query is lazy, so
 * it stops at the first success and does not improve twice. If none succeeds, the refusal is
 * ItemsCraftingInsufficientItems, whatever the single codes were.
 */
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Statistics;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Items;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Moves, removes and makes things by the same rules as the game, with the server's own records.</summary>
internal sealed class ItemCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    /// <summary>
    /// This name and the next each stand for two things: the templates in the game data and the
    /// player's own records in the account.
    /// </summary>
    private const string Items = "items";
    private const string Inventories = "inventories";
    private const string Statistics = "statistics";

    /// <summary>Quests can ask for this count.</summary>
    private const string ThingsMade = "THINGS_MADE";

    /// <summary>
    /// The templates are read at the first use and then shared by all requests.
    /// </summary>
    private readonly Lazy<Dictionary<string, ItemStaticModel>> _templates = new(() => gameData.Read<ItemStaticModel>(Items));
    private readonly Lazy<Dictionary<string, InventoryStaticModel>> _inventoryTemplates = new(() => gameData.Read<InventoryStaticModel>(Inventories));

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("InventoryService/Swap", request => Move(request, request.Text("dynamicInventoryId"))),
        ("InventoryService/Move", request => Move(request, request.Text("targetInventoryId"))),
        ("InventoryService/Remove", Remove),
        ("ItemService/ImproveItem", Improve),
        ("Item/Craft", Craft),
    ];

    private static Account CountMade(Account account)
    {
        var records = account.Read<StatisticsDynamicModel>(Statistics);
        // The first thing made needs a new entry; TryAdd leaves a count that exists alone. The
        // name "records" means the player's statistics here, not the server's records.
        records.TryAdd(ThingsMade, new StatisticsDynamicModel { Id = ThingsMade });
        new ServerStatistics(records).AddProgress(ThingsMade, 1);
        return account.With(Statistics, records);
    }

    /// <summary>
    /// Swap and Move differ only in the target: Swap passes the source inventory again, so it stays
    /// within one inventory.
    /// </summary>
    private JObject Move(ServerRequest request, string target) => Do(request.Account, (rules, _) => rules.MoveOrSwap(
        request.Text("dynamicInventoryId"), request.NumberInText("sourceSlotId"), target, request.NumberInText("targetSlotId")));

    private JObject Remove(ServerRequest request) => Do(request.Account, (rules, inventories) =>
    {
        var (inventory, item) = (request.Text("dynamicInventoryId"), request.Text("dynamicItemId"));
        // The request names an item, but the rules want a slot. An unknown inventory or item gives
        // position -1, and the rules answer for that.
        var slot = inventories.GetValueOrDefault(inventory)?.Slots.Find(slot => slot.ItemId == item);
        return rules.Remove(inventory, slot?.Position ?? -1, request.NumberInText("quantity"));
    });

    /// <summary>The request does not say where the materials lie: the first inventory that has them gives them.</summary>
    private JObject Improve(ServerRequest request) => Do(request.Account, (rules, inventories) => inventories.Keys
        .Select(rules.FindInventory).OfType<Inventory>()
        .Select(resources => rules.ImproveItem(request.Text("Id"), resources))
        .FirstOrDefault(code => code == ErrorCodes.ItemsNone, ErrorCodes.ItemsCraftingInsufficientItems));

    private JObject Craft(ServerRequest request)
    {
        var template = request.Text("item");
        var recipe = _templates.Value.GetValueOrDefault(template) ?? throw new RefusalException(ErrorCodes.ItemsInvalidTemplateId);
        // Throws if the player cannot pay. The payment is only in this local account until Do
        // stores it, so a craft that the rules refuse costs nothing.
        var account = request.Account.Pay(recipe.CraftingCurrency, recipe.CraftingCost, ErrorCodes.ItemsCraftingNotEnoughResources);
        // The count is raised before the rules are asked, which does no harm for the same reason:
        // a refusal drops it along with the payment.
        return Do(CountMade(account), (rules, _) => rules.FindInventory(request.Text("craft_inventory")) is { } resources
            ? rules.CraftItem(request.Text("dynamic_id"), template, resources, recipe.CraftingCost)
            : ErrorCodes.InventoryInvalidInstanceId);
    }

    /// <summary>Lets the rules work on a copy of the player's things, and keeps what they allow.</summary>
    private JObject Do(Account account, Func<ItemOperations, Dictionary<string, InventoryDynamicModel>, int> operate)
    {
        // The rules change these two dictionaries in place. They are written back below only when
        // the code allows it, and both together, since the slots of the inventories refer to items
        // by id.
        var (items, inventories) = (account.Read<ItemDynamicModel>(Items), account.Read<InventoryDynamicModel>(Inventories));
        var code = operate(new ItemOperations(_templates.Value, _inventoryTemplates.Value, items, inventories), inventories);
        if (code != ErrorCodes.ItemsNone)
        {
            throw new RefusalException(code);
        }

        account = account.With(Items, items).With(Inventories, inventories);
        // The only place where this class stores anything, so payment, count, items and
        // inventories are kept in one step.
        records.Keep(account);

        // Those who make or improve things know the player by this name. Whoever only moves them does not look at him.
        return new JObject
        {
            ["model"] = ServerReply.Resources(account),
            ["dynamicData"] = ServerReply.Records(account, [(Statistics, ThingsMade), .. items.Keys.Select(id => (Items, id)), .. inventories.Keys.Select(id => (Inventories, id))]),
        };
    }
}

/*
 * Builds a button for each recipe and each wearable item of the game data. A press calls
 * ItemSystem with the player's bag, and Tell picks between the success text and the reason for a
 * refusal. State lists the materials the player owns.
 */
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Items;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Makes whatever has a recipe, and improves what can be worn. Materials lie in the bag.</summary>
public sealed class CraftRow(ItemSystem items, GameStaticModel gameData, GameDynamicModel player) : ServiceRow
{
    public override string Title => "Crafting";

    public override string Icon => "icon_maintenance";

    /// <summary>
    /// An item whose template the game data doesn't know has no type to compare and is left out.
    /// </summary>
    public override string State => string.Join(", ", player.Items.Values
        .Where(item => gameData.Items.Find(item.TemplateId)?.Type == ItemType.CRAFTING.Name)
        .Select(item => $"{item.Quantity} {NameOf(item.TemplateId)}"));

    /// <summary>
    /// An item that has a crafting cost and is of type ITEM gets both buttons.
    /// </summary>
    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        .. gameData.Items.Values.Where(item => item.CraftingCost > 0).Select(item => new ServiceButton($"Make {NameOf(item.Id)}", () => Make(item))),
        .. gameData.Items.Values.Where(item => item.Type == ItemType.ITEM.Name).Select(item => new ServiceButton($"Improve {NameOf(item.Id)}", () => Improve(item))),
    ];

    private Inventory Bag => items.FindInventoryByTemplate("PLAYERBASE")!;

    private string Make(ItemStaticModel item) =>
        Tell(items.CraftItem(item.Id, Bag), $"It takes {RecipeOf(item)} and {item.CraftingCost} {item.CraftingCurrency}", "It lies in your bag");

    private string Improve(ItemStaticModel template)
    {
        // Takes the first item the player owns of this template. If there is none, ImproveItem
        // gets an empty id, and its error code leads to "You have no ...".
        var item = player.Items.Keys.Select(items.FindItem).FirstOrDefault(item => item?.Template.Id == template.Id);
        // Arguments are evaluated from left to right, so the level is read after ImproveItem has
        // run and shows the new one.
        return Tell(items.ImproveItem(item?.Id ?? "", Bag), item is null ? $"You have no {NameOf(template.Id)}" : $"It takes {RecipeOf(template)}", $"It has level {item?.Level} now");
    }

    private static string Tell(int code, string reason, string success) =>
        code == ErrorCodes.ItemsNone ? success : Outcome(code, ErrorCodes.ItemsNone, reason);

    private static string NameOf(string id) => id.ToLowerInvariant();

    /// <summary>
    /// Materials and amounts are paired by position: WOOD, IRON with 2, 1 gives "2 wood, 1 iron".
    /// Surplus entries in the longer list are dropped.
    /// </summary>
    private static string RecipeOf(ItemStaticModel item) =>
        string.Join(", ", item.CraftingMaterials.Zip(item.CraftingAmount, (material, amount) => $"{amount} {NameOf(material)}"));
}

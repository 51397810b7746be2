/*
 * Tests moving, removing, improving and crafting items through ItemOperations. The constructor
 * hands it templates together with the very dictionaries of items and inventories that the tests
 * hold, so a test can change a quantity or a slot directly and read the outcome from the same
 * objects. Each operation answers with an error code, and All writes the whole state as text to
 * show that a refusal left it alone.
 */
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Items;
using Newtonsoft.Json;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class ItemOperationsTests
{
    /// <summary>
    /// The quantities are chosen for the recipes: 5 cloth is just enough for a TENT, and the glue
    /// has a stack with nothing in it.
    /// </summary>
    private readonly Dictionary<string, ItemDynamicModel> _items = new()
    {
        ["cap"] = new() { Id = "cap", TemplateId = "CAP", Quantity = 1 },
        ["cloth"] = new() { Id = "cloth", TemplateId = "CLOTH", Quantity = 5 },
        ["glue"] = new() { Id = "glue", TemplateId = "GLUE" },
    };

    /// <summary>
    /// The bag accepts positions 0 to 3, and 3 starts out free.
    /// </summary>
    private readonly Dictionary<string, InventoryDynamicModel> _inventories = new()
    {
        ["bag"] = new()
        {
            Id = "bag",
            TemplateId = "BAG",
            Slots = [new() { Position = 0, ItemId = "cap" }, new() { Position = 1, ItemId = "cloth" }, new() { Position = 2, ItemId = "glue" }],
        },
        ["head"] = new() { Id = "head", TemplateId = "HEAD" },
    };

    private readonly ItemOperations _rules;

    public ItemOperationsTests()
    {
        // Each recipe stands for one case. CLOTH has no materials and can't be made, GLUE needs
        // something nobody has, TENT uses up the whole cloth stack, and FLAG needs glue from the
        // empty stack. QUILT asks for cloth twice: each 3 is covered by the 5 in the bag, but the
        // 6 together are not.
        ItemStaticModel[] items =
        [
            new() { Id = "CAP", Categories = ["HEAD"], CraftingMaterials = ["CLOTH"], CraftingAmount = [3], CraftingCost = 50 },
            new() { Id = "CLOTH", Categories = ["CRAFTING"], CraftingMaterials = ["None"], CraftingAmount = [0] },
            new() { Id = "GLUE", Categories = ["CRAFTING"], CraftingMaterials = ["RESIN"], CraftingAmount = [1] },
            new() { Id = "TENT", Categories = ["CRAFTING"], CraftingMaterials = ["CLOTH"], CraftingAmount = [5] },
            new() { Id = "QUILT", Categories = ["CRAFTING"], CraftingMaterials = ["CLOTH", "CLOTH"], CraftingAmount = [3, 3] },
            new() { Id = "FLAG", Categories = ["CRAFTING"], CraftingMaterials = ["CLOTH", "GLUE"], CraftingAmount = [1, 1] },
        ];
        InventoryStaticModel[] inventories =
        [
            new() { Id = "BAG", Size = [2, 4], SlotGroups = ["ALL"] },
            new() { Id = "HEAD", Size = [1], SlotGroups = ["HEAD"] },
        ];
        _rules = new ItemOperations(items.ToDictionary(item => item.Id), inventories.ToDictionary(inventory => inventory.Id), _items, _inventories);
    }

    /// <summary>
    /// Looked up anew at each use, so it shows the bag as it is after the latest operation.
    /// </summary>
    private Inventory Bag => _rules.FindInventory("bag")!;

    private string All => JsonConvert.SerializeObject((_items, _inventories));

    [Fact]
    public void Whatever_is_refused_changes_nothing()
    {
        (int Code, Func<int> Try)[] refusals =
        [
            (ErrorCodes.InventoryInvalidInstanceId, () => _rules.MoveOrSwap("bag", 0, "lost", 0)),
            (ErrorCodes.InventoryInvalidSlot, () => _rules.MoveOrSwap("bag", 3, "bag", 0)),
            (ErrorCodes.InventoryInvalidSlot, () => _rules.MoveOrSwap("bag", 0, "head", -1)),
            (ErrorCodes.ItemsNoQuantity, () => _rules.MoveOrSwap("bag", 2, "bag", 3)),
            (ErrorCodes.InventoryInvalidInstanceId, () => _rules.Remove("lost", 0, 1)),
            (ErrorCodes.InventoryInvalidSlot, () => _rules.Remove("bag", 3, 1)),
            (ErrorCodes.ItemsNoQuantity, () => _rules.Remove("bag", 1, 6)),
            (ErrorCodes.ItemsInvalidOperation, () => _rules.Remove("bag", 1, 0)),
            (ErrorCodes.ItemsInvalidOperation, () => _rules.Remove("bag", 1, -5)),
            (ErrorCodes.ItemsInvalidInstanceId, () => _rules.ImproveItem("lost", Bag)),
            (ErrorCodes.ItemsInvalidOperation, () => _rules.ImproveItem("cloth", Bag)),
            (ErrorCodes.ItemsSourceItemNotFound, () => _rules.ImproveItem("cap", _rules.FindInventory("head")!)),
            (ErrorCodes.ItemsInvalidTemplateId, () => _rules.CraftItem("new", "LOST", Bag, 50)),
            (ErrorCodes.ItemsCraftingNotEnoughResources, () => _rules.CraftItem("new", "CAP", Bag, 49)),
            (ErrorCodes.ItemsInvalidOperation, () => _rules.CraftItem("new", "CLOTH", Bag, 50)),
            (ErrorCodes.ItemsSourceItemNotFound, () => _rules.CraftItem("new", "GLUE", Bag, 50)),
            (ErrorCodes.ItemsCraftingInsufficientItems, () => _rules.CraftItem("new", "FLAG", Bag, 50)),
            (ErrorCodes.ItemsCraftingInsufficientItems, () => _rules.CraftItem("new", "QUILT", Bag, 50)),
            (ErrorCodes.ItemsInvalidInstanceId, () => _rules.CraftItem("cap", "TENT", Bag, 50)),
        ];
        // The refusals run one after another on the same data, so one snapshot before and one
        // after cover them all.
        var before = All;
        Assert.Equal(refusals.Select(refusal => refusal.Code), refusals.Select(refusal => refusal.Try()));
        Assert.Equal(before, All);
    }

    [Fact]
    public void Slots_exchange_what_lies_in_them_and_stacks_never_merge()
    {
        // The same template as "cap" on purpose: the two stacks have to change places and keep
        // their 1 and 2 instead of becoming one stack of 3.
        _items["other cap"] = new ItemDynamicModel { Id = "other cap", TemplateId = "CAP", Quantity = 2 };
        // This writes the slot without going through the rules. The Inventory of both items is
        // checked only after MoveOrSwap, which sets it.
        _inventories["head"].SetOrRemoveSlot(0, "other cap");
        Assert.Equal(ErrorCodes.ItemsNone, _rules.MoveOrSwap("bag", 0, "head", 0));
        Assert.Equal(("other cap", "cap"), (Bag.GetItemBySlotPosition(0)!.Id, _inventories["head"].Slots.Single().ItemId));
        Assert.Equal((1, 2), (_items["cap"].Quantity, _items["other cap"].Quantity));
        Assert.Equal(("head", "bag"), (_items["cap"].Inventory, _items["other cap"].Inventory));

        Assert.Equal(ErrorCodes.ItemsNone, _rules.MoveOrSwap("head", 0, "bag", 3));
        // Moving into a free slot leaves no empty slot entry behind.
        Assert.Empty(_inventories["head"].Slots);
        Assert.Equal("cap", Bag.GetItemBySlotPosition(3)!.Id);
    }

    [Fact]
    public void What_is_made_goes_onto_its_stack_or_into_a_free_slot()
    {
        // The bag already has a CAP stack, so it grows from 1 to 2 and the id "new" isn't used.
        // The 3 cloth are taken from 5.
        Assert.Equal(ErrorCodes.ItemsNone, _rules.CraftItem("new", "CAP", Bag, 50));
        Assert.Equal((2, 2), (_items["cap"].Quantity, _items["cloth"].Quantity));
        Assert.DoesNotContain("new", _items.Keys);

        _items["cloth"].Quantity = 5;
        Assert.Equal(ErrorCodes.ItemsNone, _rules.CraftItem("new", "TENT", Bag, 0));
        // All 5 cloth are used, which removes the stack and its slot. The tent then takes position
        // 1, the lowest free one, rather than 3, so materials have to be taken before a place is
        // looked for.
        Assert.Equal((1, 1), (_items["new"].Quantity, Bag.Data.Slots.Single(slot => slot.ItemId == "new").Position));
        Assert.Null(Bag.GetItemByTemplate("CLOTH"));
        Assert.DoesNotContain("cloth", _items.Keys);
    }

    [Fact]
    public void Materials_come_from_a_stack_that_is_not_empty()
    {
        // An empty stack is still found while it is the only one. Once another holds something,
        // that one is preferred even from a later slot.
        Assert.Equal("glue", Bag.GetItemByTemplate("GLUE")!.Id);
        _items["more glue"] = new ItemDynamicModel { Id = "more glue", TemplateId = "GLUE", Quantity = 1 };
        _inventories["bag"].SetOrRemoveSlot(3, "more glue");
        Assert.Equal("more glue", Bag.GetItemByTemplate("GLUE")!.Id);
    }

    [Fact]
    public void Without_room_nothing_is_made_and_a_stack_that_is_used_up_makes_room()
    {
        // Only the slot matters here: it names an item that doesn't exist, but it fills the last
        // free position.
        _inventories["bag"].SetOrRemoveSlot(3, "more glue");
        // With 6 cloth one is left over and keeps its slot, so there is no place for the tent. The
        // refusal must come before any cloth is taken, which the comparison of the whole state
        // checks.
        _items["cloth"].Quantity = 6;
        var before = All;
        Assert.Equal(ErrorCodes.InventoryFull, _rules.CraftItem("new", "TENT", Bag, 0));
        Assert.Equal(before, All);

        // With exactly 5 the cloth's own slot, position 1, becomes free and takes the tent.
        _items["cloth"].Quantity = 5;
        Assert.Equal(ErrorCodes.ItemsNone, _rules.CraftItem("new", "TENT", Bag, 0));
        Assert.Equal("new", Bag.GetItemBySlotPosition(1)!.Id);
    }

    /// <summary>
    /// Position 1 of the bag holds cloth, so it takes more cloth but no cap; 3 is free and 4 lies
    /// outside. The head slot is free too, but takes only the category HEAD.
    /// </summary>
    [Theory]
    [InlineData("bag", 1, "CLOTH", true)]
    [InlineData("bag", 1, "CAP", false)]
    [InlineData("bag", 3, "CAP", true)]
    [InlineData("bag", 4, "CAP", false)]
    [InlineData("head", 0, "CAP", true)]
    [InlineData("head", 0, "CLOTH", false)]
    public void A_slot_takes_its_category_and_only_more_of_the_same(string inventory, int position, string template, bool isValid) =>
        Assert.Equal(isValid, _rules.FindInventory(inventory)!.IsValidSlot(position, Bag.GetItemByTemplate(template)!.Template));
}

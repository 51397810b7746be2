using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>Numbered slots for items, each with the category that it takes.</summary>
public sealed class Inventory
{
    private readonly Func<string, Item?> _findItem;

    /// <param name="template">What the designers set.</param>
    /// <param name="data">What lies in it.</param>
    /// <param name="findItem">Finds an item of the player by its id.</param>
    public Inventory(InventoryStaticModel template, InventoryDynamicModel data, Func<string, Item?> findItem)
    {
        (Template, Data, _findItem) = (template, data, findItem);
        var groups = EnumBaseType.Parse<ItemCategory>(template.SlotGroups);
        CategoriesAllowed = [.. Enumerable.Range(0, template.Size[^1]).Select(position => groups[Math.Min(position, groups.Length - 1)])];
    }

    public InventoryStaticModel Template { get; }

    public InventoryDynamicModel Data { get; }

    /// <summary>What each slot takes, also those of later levels.</summary>
    public IReadOnlyList<ItemCategory> CategoriesAllowed { get; }

    public string Id => Data.Id;

    /// <summary>The number of slots at the present level.</summary>
    public int Size => Template.Size[Data.Level];

    public bool HasSlot(int position) => position >= 0 && position < CategoriesAllowed.Count;

    public IEnumerable<Item> GetItems() => Data.Slots.Select(slot => _findItem(slot.ItemId)).OfType<Item>();

    public Item? GetItemBySlotPosition(int position) => Data.GetSlotByPosition(position) is { } slot ? _findItem(slot.ItemId) : null;

    /// <summary>The first stack of that kind with something in it, else the last empty one.</summary>
    public Item? GetItemByTemplate(string templateId)
    {
        var stacks = GetItems().Where(item => item.Template.Id == templateId).ToList();
        return stacks.Find(stack => stack.Quantity > 0) ?? stacks.LastOrDefault();
    }

    /// <summary>A slot takes what is of its category, and only on top of the same kind.</summary>
    public bool IsValidSlot(int position, ItemStaticModel item) =>
        HasSlot(position)
        && (CategoriesAllowed[position] == ItemCategory.ALL || EnumBaseType.Parse<ItemCategory>(item.Categories).Contains(CategoriesAllowed[position]))
        && (Data.GetSlotByPosition(position) is null || GetItemBySlotPosition(position)?.Template.Id == item.Id);

    /// <returns>The first slot that takes it, also one of a later level. -1 when there is none.</returns>
    public int FindFreeValidSlotForItem(ItemStaticModel item) =>
        Enumerable.Range(0, CategoriesAllowed.Count).Where(position => IsValidSlot(position, item)).DefaultIfEmpty(-1).First();
}

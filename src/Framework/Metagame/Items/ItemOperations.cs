using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>
/// The rules of a player's things. The game and its server both go by them, each with its own records. Every operation
/// answers with one of <see cref="ErrorCodes"/>; a refusal changes nothing.
/// </summary>
public sealed class ItemOperations(
    Dictionary<string, ItemStaticModel> templates,
    Dictionary<string, InventoryStaticModel> inventoryTemplates,
    Dictionary<string, ItemDynamicModel> items,
    Dictionary<string, InventoryDynamicModel> inventories)
{
    private const string NotCraftable = "none";

    public Item? FindItem(string id) =>
        items.TryGetValue(id, out var data) && templates.TryGetValue(data.TemplateId, out var template) ? new Item(template, data) : null;

    public Inventory? FindInventory(string id) =>
        inventories.TryGetValue(id, out var data) && inventoryTemplates.TryGetValue(data.TemplateId, out var template)
            ? new Inventory(template, data, FindItem)
            : null;

    /// <summary>Lets two slots exchange what lies in them. Whether they take it is for the caller to ask.</summary>
    public int MoveOrSwap(string sourceInventory, int sourcePosition, string targetInventory, int targetPosition)
    {
        if (FindInventory(sourceInventory) is not { } source || FindInventory(targetInventory) is not { } target)
        {
            return ErrorCodes.InventoryInvalidInstanceId;
        }

        if (source.GetItemBySlotPosition(sourcePosition) is not { } item || !target.HasSlot(targetPosition))
        {
            return ErrorCodes.InventoryInvalidSlot;
        }

        if (item.Quantity < 1)
        {
            return ErrorCodes.ItemsNoQuantity;
        }

        var other = target.Data.GetSlotByPosition(targetPosition)?.ItemId;
        Put(source, sourcePosition, other);
        Put(target, targetPosition, item.Id);
        return ErrorCodes.ItemsNone;
    }

    /// <summary>Throws things away, also the place of a stack that is used up.</summary>
    public int Remove(string inventoryId, int position, int quantity)
    {
        if (FindInventory(inventoryId) is not { } inventory)
        {
            return ErrorCodes.InventoryInvalidInstanceId;
        }

        if (inventory.GetItemBySlotPosition(position) is not { } item)
        {
            return ErrorCodes.InventoryInvalidSlot;
        }

        if (quantity < 0 || (quantity == 0 && item.Quantity > 0))
        {
            return ErrorCodes.ItemsInvalidOperation;
        }

        if (item.Quantity < quantity)
        {
            return ErrorCodes.ItemsNoQuantity;
        }

        Take(inventory, item, quantity);
        return ErrorCodes.ItemsNone;
    }

    /// <summary>Raises the level of a thing for the materials of its recipe. A stack used up keeps its slot.</summary>
    public int ImproveItem(string id, Inventory resources)
    {
        if (FindItem(id) is not { } item)
        {
            return ErrorCodes.ItemsInvalidInstanceId;
        }

        var code = FindMaterials(item.Template, resources, out var materials);
        if (code == ErrorCodes.ItemsNone)
        {
            materials.ForEach(material => material.Stack.Data.Quantity -= material.Amount);
            item.Data.Level++;
        }

        return code;
    }

    /// <summary>Makes one thing. Its price is for the caller to take.</summary>
    /// <param name="id">What it shall be called, unless it goes onto a stack.</param>
    /// <param name="templateId">What is made.</param>
    /// <param name="resources">Where the materials lie, and where it goes.</param>
    /// <param name="funds">What the player has of the recipe's currency.</param>
    public int CraftItem(string id, string templateId, Inventory resources, int funds)
    {
        if (!templates.TryGetValue(templateId, out var template))
        {
            return ErrorCodes.ItemsInvalidTemplateId;
        }

        if (funds < template.CraftingCost)
        {
            return ErrorCodes.ItemsCraftingNotEnoughResources;
        }

        var code = FindMaterials(template, resources, out var materials);
        if (code != ErrorCodes.ItemsNone)
        {
            return code;
        }

        // A stack that is used up makes room for what is made of it.
        var slots = resources.Data.Slots.ToList();
        var usedUp = FindUsedUp(materials.Where(material => material.Stack.Template.Id != templateId));
        resources.Data.Slots.RemoveAll(slot => usedUp.Contains(slot.ItemId));
        code = AddItem(id, templateId, resources);
        if (code == ErrorCodes.ItemsNone)
        {
            materials.ForEach(material => Take(resources, material.Stack, material.Amount));
        }
        else
        {
            resources.Data.Slots = slots;
        }

        return code;
    }

    /// <summary>Puts things onto the stack of their kind, or begins one.</summary>
    /// <param name="id">What a new stack shall be called.</param>
    /// <param name="templateId">What it is.</param>
    /// <param name="inventory">Where it goes.</param>
    /// <param name="quantity">How many of it.</param>
    public int AddItem(string id, string templateId, Inventory inventory, int quantity = 1)
    {
        if (!templates.TryGetValue(templateId, out var template))
        {
            return ErrorCodes.ItemsInvalidTemplateId;
        }

        if (inventory.GetItemByTemplate(template.Id) is { } stack)
        {
            stack.Data.Quantity += quantity;
            return ErrorCodes.ItemsNone;
        }

        var position = inventory.FindFreeValidSlotForItem(template);
        if (position < 0)
        {
            return ErrorCodes.InventoryFull;
        }

        var item = new ItemDynamicModel
        {
            Id = id,
            TemplateId = template.Id,
            Quantity = quantity,
            StatsModified = template.StatsModified,
            StatsModifiedValues = template.StatsModifiedValues,
        };
        if (!items.TryAdd(id, item))
        {
            return ErrorCodes.ItemsInvalidInstanceId;
        }

        Put(inventory, position, id);
        return ErrorCodes.ItemsNone;
    }

    private static int FindMaterials(ItemStaticModel template, Inventory resources, out List<(Item Stack, int Amount)> materials)
    {
        materials = [];
        if (template.CraftingMaterials.FirstOrDefault(NotCraftable).Contains(NotCraftable, StringComparison.OrdinalIgnoreCase))
        {
            return ErrorCodes.ItemsInvalidOperation;
        }

        foreach (var (material, amount) in template.CraftingMaterials.Zip(template.CraftingAmount))
        {
            if (resources.GetItemByTemplate(material) is not { } stack)
            {
                return ErrorCodes.ItemsSourceItemNotFound;
            }

            if (stack.Quantity < amount + materials.Where(known => known.Stack.Id == stack.Id).Sum(known => known.Amount))
            {
                return ErrorCodes.ItemsCraftingInsufficientItems;
            }

            materials.Add((stack, amount));
        }

        return ErrorCodes.ItemsNone;
    }

    private static string[] FindUsedUp(IEnumerable<(Item Stack, int Amount)> materials) =>
    [
        .. from material in materials
           group material.Amount by (material.Stack.Id, material.Stack.Quantity) into stack
           where stack.Sum() == stack.Key.Quantity
           select stack.Key.Id,
    ];

    private void Put(Inventory inventory, int position, string? id)
    {
        inventory.Data.SetOrRemoveSlot(position, id);
        if (id is not null && items.TryGetValue(id, out var item))
        {
            item.Inventory = inventory.Id;
        }
    }

    private void Take(Inventory inventory, Item item, int quantity)
    {
        item.Data.Quantity -= quantity;
        if (item.Quantity == 0)
        {
            inventory.Data.Slots.RemoveAll(slot => slot.ItemId == item.Id);
            items.Remove(item.Id);
        }
    }
}

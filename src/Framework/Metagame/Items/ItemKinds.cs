/*
 * Defines the named values that the text in item and inventory definitions is parsed into. An item
 * has one ItemType but may have several categories, and Inventory compares those with the category
 * of a slot to decide what fits.
 */
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>What an item counts as. A slot takes one category.</summary>
public class ItemCategory(string name) : EnumBaseType(name)
{
    public static readonly ItemCategory NONE = new(nameof(NONE));
    /// <summary>
    /// An empty WEAPON slot takes an item of ONE_HAND and WEAPON, but not one of ONE_HAND alone,
    /// because the slot's own category must be among the item's.
    /// </summary>
    public static readonly ItemCategory WEAPON = new(nameof(WEAPON));
    public static readonly ItemCategory SHIELD = new(nameof(SHIELD));
    public static readonly ItemCategory HEAD = new(nameof(HEAD));
    public static readonly ItemCategory CHEST = new(nameof(CHEST));
    public static readonly ItemCategory FEET = new(nameof(FEET));
    public static readonly ItemCategory ONE_HAND = new(nameof(ONE_HAND));
    public static readonly ItemCategory EQUIPPABLE = new(nameof(EQUIPPABLE));
    public static readonly ItemCategory CONSUMABLE = new(nameof(CONSUMABLE));
    public static readonly ItemCategory CRAFTING = new(nameof(CRAFTING));
    public static readonly ItemCategory FRAGMENTS = new(nameof(FRAGMENTS));

    /// <summary>A slot of this category takes everything.</summary>
    public static readonly ItemCategory ALL = new(nameof(ALL));

    /// <summary>
    /// Gives the base class this type's own fallback value.
    /// </summary>
    public override EnumBaseType GetDefaultValue() => NONE;
}

/// <summary>
/// Kept apart from ItemCategory although some names recur: CHEST here and CHEST there are values of
/// different types.
/// </summary>
public class ItemType(string name) : EnumBaseType(name)
{
    public static readonly ItemType NONE = new(nameof(NONE));
    public static readonly ItemType ITEM = new(nameof(ITEM));
    public static readonly ItemType CRAFTING = new(nameof(CRAFTING));
    public static readonly ItemType PETFRAGMENT = new(nameof(PETFRAGMENT));
    public static readonly ItemType SLOTITEM = new(nameof(SLOTITEM));
    public static readonly ItemType CHEST = new(nameof(CHEST));

    public override EnumBaseType GetDefaultValue() => NONE;
}

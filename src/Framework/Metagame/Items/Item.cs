using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Stats;

namespace Gatehouse.Framework.Metagame.Items;

/// <summary>A stack of things of one kind, seen from its definition and the player's record.</summary>
public sealed class Item(ItemStaticModel template, ItemDynamicModel data)
{
    public ItemStaticModel Template => template;

    public ItemDynamicModel Data => data;

    public string Id => Data.Id;

    /// <summary>As players count: from 1.</summary>
    public int Level => Data.Level + 1;

    public int Quantity => Data.Quantity;

    public ItemType Type => EnumBaseType.Parse<ItemType>(Template.Type);

    public ItemCategory[] Categories => EnumBaseType.Parse<ItemCategory>(Template.Categories);

    /// <summary>Makes what it does to the stats of whoever wears it.</summary>
    public StatModifier[] CreateModifiers() =>
    [
        .. from modified in Data.StatsModified.Zip(Data.StatsModifiedValues, (stat, value) => (stat, value))
           where modified.stat.Length > 0
           let stat = EnumBaseType.Parse<CharacterStatType>(modified.stat)
           where stat != CharacterStatType.NONE
           select StatModifier.Parse(modified.value, stat, isPermanent: false, round: false, EStatValueType.Equipped),
    ];
}

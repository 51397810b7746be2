using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Stats;

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>One of the player's characters. His health comes from his level and from what he wears.</summary>
public sealed class Character
{
    private readonly Dictionary<string, (Item Item, StatModifier[] Modifiers)> _equipped = [];

    /// <param name="template">What the designers set.</param>
    /// <param name="data">What the player has made of him. A later change of the level does not change his health.</param>
    /// <param name="leveling">How values grow with the level, by id.</param>
    /// <param name="inventories">What he carries. Of two of one kind the first counts.</param>
    public Character(
        CharacterStaticModel template,
        CharacterDynamicModel data,
        IReadOnlyDictionary<string, LevelingStaticModel> leveling,
        IEnumerable<Inventory> inventories)
    {
        (Template, Data) = (template, data);
        var maximum = new Stat(CharacterStatType.MAX_HP, CalculateStatValue(template.Hp, leveling[template.HpCurve].Curve));
        Stats = new StatsCollection([maximum, new Stat(CharacterStatType.HP, maximum.GetCurrentValue())]);
        foreach (var inventory in inventories)
        {
            if (!Inventories.TryAdd(inventory.Template.Id, inventory))
            {
                Log.Warning($"{this} has more than one inventory of the kind {inventory.Template.Id}; {inventory.Id} is left out");
            }
        }

        EquipAllItems();
    }

    public CharacterStaticModel Template { get; }

    public CharacterDynamicModel Data { get; }

    /// <summary>By the id of their definition.</summary>
    public Dictionary<string, Inventory> Inventories { get; } = [];

    /// <summary>A game adds those of its own.</summary>
    public StatsCollection Stats { get; }

    public IEnumerable<Item> EquippedItems => _equipped.Values.Select(equipped => equipped.Item);

    /// <summary>Whom the player has already of those that this one can become.</summary>
    public Character? EvolutionTarget { get; set; }

    public void EquipItem(Item item)
    {
        var modifiers = item.CreateModifiers();
        if (_equipped.TryAdd(item.Id, (item, modifiers)))
        {
            Stats.AddModifierList(modifiers);
        }
    }

    public void UnequipItem(Item item)
    {
        if (_equipped.Remove(item.Id, out var equipped))
        {
            Stats.RemoveModifierList(equipped.Modifiers);
        }
        else
        {
            Log.Error("#Item# trying to delete unequiped item");
        }
    }

    /// <summary>Puts on whatever lies in the inventories that affect him, and nothing else.</summary>
    public void EquipAllItems()
    {
        EquippedItems.ToList().ForEach(UnequipItem);
        Inventories.Values.Where(inventory => inventory.Template.AffectOwner).SelectMany(inventory => inventory.GetItems()).ToList().ForEach(EquipItem);
    }

    public override string ToString() => $"{Data.Id}[{Template.Id}]";

    private float CalculateStatValue(int[] limits, float[] curve)
    {
        var index = Math.Clamp(Data.Level.Value * curve.Length / Template.MaxLevel, 0, curve.Length - 1);
        return MathF.Ceiling(limits[0] + ((limits[1] - limits[0]) * curve[index]));
    }
}

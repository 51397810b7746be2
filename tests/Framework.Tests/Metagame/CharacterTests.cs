/*
 * Builds a Character from a static model, one shared dynamic model and any number of inventories,
 * then reads its current and maximum health. The two Create helpers make the inventories and the
 * hero, and HealthOf reads both stats at once. Level, experience and worn items are varied to show
 * what each does to the result.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Stats;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class CharacterTests
{
    private readonly CharacterDynamicModel _data = new() { Id = "hero" };

    /// <summary>
    /// Health runs from 100 to 200 by the curve's share. Level 3 lands on the entry 0.25, so 100 +
    /// 0.25 * 100 = 125. Level 7 reaches the last entry, and levels beyond MaxLevel stay there.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(3, 125)]
    [InlineData(7, 200)]
    [InlineData(20, 200)]
    public void Health_grows_with_the_level_along_its_curve(int level, float health)
    {
        _data.Level.Value = level;
        Assert.Equal((health, health), HealthOf(Create()));
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(1, 29, 2)]
    [InlineData(1, 30, 3)]
    [InlineData(1, 1000, 3)]
    [InlineData(5, 10, 5)]
    public void Experience_brings_levels_and_takes_none(int level, int experience, int reached)
    {
        (_data.Level.Value, _data.Xp.Value) = (level, experience);
        // The index in ExperienceRequired is the level: 29 is enough for level 2 (10) but not for
        // 3 (30). MaxLevel stops the rise at 3, yet a stored level of 5 is kept.
        Assert.Equal(reached, new CharacterStaticModel { MaxLevel = 3, ExperienceRequired = [0, 0, 10, 30, 100] }.LevelOf(_data));
    }

    [Fact]
    public void Only_what_lies_in_the_first_inventory_that_affects_him_changes_him()
    {
        using var log = new LogLines();
        var worn = Create("WORN", true, "10");
        var hero = Create(Create("BAG", false, "500"), worn, Create("WORN", true, "700"));
        // Only the 10 of the first WORN counts, and only for the maximum. BAG doesn't affect its
        // owner, and the second WORN is passed over with one log line.
        Assert.Equal((110, 100), HealthOf(hero));
        Assert.Same(worn, hero.Inventories["WORN"]);
        Assert.Contains("hero[HERO] has more than one inventory", Assert.Single(log), StringComparison.Ordinal);

        worn.Data.Slots.Clear();
        // Equipping again works from the slots as they are now, so the bonus of 10 goes away with
        // the emptied slot.
        hero.EquipAllItems();
        Assert.Equal((100, 100), HealthOf(hero));
        Assert.Empty(hero.EquippedItems);
    }

    private static (float Most, float Now) HealthOf(Character hero) =>
        (hero.Stats.GetStat(CharacterStatType.MAX_HP).GetCurrentValue(), hero.Stats.GetStat(CharacterStatType.HP).GetCurrentValue());

    private static Inventory Create(string template, bool affectsOwner, string health)
    {
        // Names and values are matched by position. The entry without a stat name comes first to
        // show that it is skipped and doesn't shift the one after it.
        var item = new Item(new ItemStaticModel(), new ItemDynamicModel { Id = health, StatsModified = ["", "MAX_HP"], StatsModifiedValues = ["1", health] });
        return new Inventory(
            new InventoryStaticModel { Id = template, AffectOwner = affectsOwner, Size = [1], SlotGroups = ["ALL"] },
            new InventoryDynamicModel { Id = health, Slots = [new Slot { ItemId = health }] },
            _ => item);
    }

    private Character Create(params Inventory[] inventories) => new(
        new CharacterStaticModel { Id = "HERO", MaxLevel = 8, Hp = [100, 200], HpCurve = "STEPS" },
        _data,
        new Dictionary<string, LevelingStaticModel> { ["STEPS"] = new() { Curve = [0, 0.25f, 0.5f, 0.75f, 1] } },
        inventories);
}

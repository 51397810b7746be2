/*
 * Follows the main character from his first building to his evolution into another template, and
 * checks him again after a restart. Building gives experience, and experience raises his level.
 * Evolve is tried before each condition is met, so the errors show the order in which the
 * conditions are checked: level, then fragments, then resources. State puts what matters about him
 * into one value, read anew on each use.
 */
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Stats;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class CharacterTests : IDisposable
{
    private const string Main = "MAIN_BUILDING";
    private const string Bag = "INV_BASE";
    private const string Worn = "INV_EQUIP";

    private readonly TownHost _town = new();

    private BuildingSystem Buildings => _town.Get<BuildingSystem>();

    private ItemSystem Items => _town.Get<ItemSystem>();

    private Character Hero => _town.Get<CharacterWarehouse>().MainCharacter!;

    private (string Kind, int Level, int Experience, float Health) State =>
        (Hero.Template.Id, Hero.Data.Level.Value, Hero.Data.Xp.Value, Hero.Stats.GetStat(CharacterStatType.HP).GetCurrentValue());

    public void Dispose() => _town.Dispose();

    [Fact]
    public void Whoever_builds_rises_and_at_last_becomes_another_for_a_price()
    {
        Items.MoveOrSwap(Bag, 0, Worn, 0);
        Buildings.Create(Main, Main);
        Buildings.Create("first", "SAWMILL");
        _town.Host.Run(32);
        Assert.Equal(("MAIN", 2, 10, 120), State);
        Assert.Equal(ErrorCodes.CharacterMaxLevelNeeded, Evolve());

        // These pay for the two upgrades of the main building below; the gold is kept short so
        // that the evolution cannot be paid yet.
        Get("wood", 500);
        Get("gold", 150);
        // Build expects the present level, so the passes give 0 and then 1 and leave the building
        // at level 2. Each has to be finished before the next can begin.
        for (var level = 0; level < 2; level++)
        {
            Buildings.Build(Main, level);
            Buildings.FinishBuildInstantly(Main);
        }

        Buildings.Create("second", "SAWMILL");
        _town.Host.Run(32);
        // Three pieces are taken out of the bag, so that the level is reached and the fragments
        // are what is missing.
        Items.Remove(Bag, 1, 3);
        Assert.Equal(("MAIN", 10, 100, 120), State);
        Assert.Equal(ErrorCodes.CharacterNoFragments, Evolve());
        // The crafted cloth supplies the fragments, which leaves the resources as the last
        // obstacle.
        Items.CraftItem("CLOTH", Items.FindInventory(Bag)!);
        Assert.Equal(ErrorCodes.CharacterNoResources, Evolve());
        Get("gold", 100);
        Assert.Equal(ErrorCodes.None, Evolve());

        Assert.Equal(("MAYOR", 10, 100, 310), State);
        // The cloth is used up, but its entry stays in the bag with a quantity of 0, so it can
        // still be looked up.
        Assert.Equal((45, 0), (_town.Amount("gold"), Items.FindInventory(Bag)!.GetItemByTemplate("CLOTH")!.Quantity));
        Assert.Equal(ErrorCodes.CharacterMaxRarityReached, Evolve());
        _town.Restart();
        Assert.Equal(("MAYOR", 10, 100, 310), State);
        Assert.Equal((45, 0), (_town.Amount("gold"), Items.FindInventory(Bag)!.GetItemByTemplate("CLOTH")!.Quantity));
    }

    /// <summary>
    /// Fails at once if the gems do not cover the exchange, before a missing resource shows up
    /// somewhere else.
    /// </summary>
    private void Get(string resource, int amount) => Assert.True(_town.Get<PlayerSystem>().ConvertResourcesFromPremium("gems", resource, amount));

    private int Evolve() => _town.Wait(_town.Get<CharacterSystem>().Evolve(Hero.Data.Id)).ErrorCode;
}

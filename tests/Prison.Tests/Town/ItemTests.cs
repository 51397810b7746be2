/*
 * Checks that items moved, made, improved and removed end up the same in the player's game, on the
 * server and after a restart. Most operations go through Do, which takes the state right after the
 * call and demands that it is unchanged once the server has had time to answer. Tests about
 * answers that overlap or refusals call the item system directly, since there the moment of the
 * answer matters. Things gives the slots of both inventories as sorted text, which makes whole
 * states comparable.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Stats;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class ItemTests : IDisposable
{
    private const string Bag = "INV_BASE";
    private const string Worn = "INV_EQUIP";
    private const int Head = 0;
    private const int Feet = 4;

    private readonly TownHost _town = new();

    private ItemSystem Items => _town.Get<ItemSystem>();

    private (float Most, float Now) Health => (ValueOf(CharacterStatType.MAX_HP), ValueOf(CharacterStatType.HP));

    /// <summary>
    /// Sorted by inventory and then position, so INV_BASE comes before INV_EQUIP and the order of
    /// the slots in the model does not matter. An item that no slot refers to is not listed, which
    /// is why some tests count the model's items too.
    /// </summary>
    private string[] Things =>
    [
        .. from id in new[] { Bag, Worn }
           from slot in Items.FindInventory(id)!.Data.Slots
           let item = Items.FindItem(slot.ItemId)!
           orderby id, slot.Position
           select $"{id} {slot.Position}: {item.Quantity} {item.Template.Id} {item.Level}",
    ];

    public void Dispose() => _town.Dispose();

    [Fact]
    public void What_is_worn_and_made_is_there_after_a_restart()
    {
        var bag = Items.FindInventory(Bag)!;
        Assert.Equal((110, 110), Health);
        // The cap raises the maximum and the current health together, from 110 to 120.
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.MoveOrSwap(Bag, 0, Worn, Head)));
        Assert.Equal((120, 120), Health);

        // Null means that the callback has not been called, which tells a missing answer from a
        // refusal.
        bool? isAnswered = null;
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.ImproveItem("IT_1", bag, isOk => isAnswered = isOk)));
        Assert.True(isAnswered);
        Assert.Equal(ErrorCodes.ItemsCraftingInsufficientItems, Do(() => Items.CraftItem("CAP", bag)));
        // Of the 5 cloth the improvement took 3 and these boots take the last 2, so the second
        // pair finds no source item.
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.CraftItem("BOOTS", bag)));
        Assert.Equal(ErrorCodes.ItemsSourceItemNotFound, Do(() => Items.CraftItem("BOOTS", bag)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.CraftItem("CLOTH", bag)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.CraftItem("CLOTH", bag)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.MoveOrSwap(Bag, 0, Worn, Feet)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.MoveOrSwap(Bag, 1, Bag, 7)));
        // Two rounds of cloth took 2 wool each, so 20 - 4 - 6 leaves the 10 expected below.
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.Remove(Bag, 2, 6)));

        string[] things = ["INV_BASE 2: 10 WOOL 1", "INV_BASE 7: 2 CLOTH 1", "INV_EQUIP 0: 1 CAP 2", "INV_EQUIP 4: 1 BOOTS 1"];
        Assert.Equal(things, Things);
        _town.Restart();
        Assert.Equal(things, Things);
        Assert.Equal((125, 125), Health);
        // From 500 gold the boots took 40 and the two rounds of cloth 5 each.
        Assert.Equal(450, _town.Amount("gold"));

        // Taking the whole stack removes the item itself, so cap, boots and cloth are the 3 that
        // remain.
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.Remove(Bag, 2, 10)));
        Assert.Equal(3, _town.Get<GameDynamicModel>().Items.Count);
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void The_place_of_a_stack_that_is_used_up_can_be_cleared()
    {
        var bag = Items.FindInventory(Bag)!;
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.CraftItem("CLOTH", bag)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.ImproveItem("IT_1", bag)));
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.ImproveItem("IT_1", bag)));
        // 5 cloth and 1 made are 6, and two improvements at 3 each leave a stack of zero that
        // still holds its slot.
        Assert.Contains("INV_BASE 1: 0 CLOTH 1", Things);
        // A quantity of 0 is accepted here, since it is all that the stack has, and it frees the
        // slot.
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.Remove(Bag, 1, 0)));
        Assert.Equal(["INV_BASE 0: 1 CAP 3", "INV_BASE 2: 18 WOOL 1"], Things);
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void A_price_stays_paid_when_the_answer_before_it_still_tells_of_the_money()
    {
        Assert.True(_town.Get<PlayerSystem>().ConvertResourcesFromPremium("gems", "wood", 100));
        // Called without Do, so that the answer to the conversion is still on its way when the 5
        // gold are paid. That answer must not put the gold back to 500.
        Assert.Equal(ErrorCodes.ItemsNone, Items.CraftItem("CLOTH", Items.FindInventory(Bag)!));
        _town.Host.Run(0.5);
        Assert.Equal(495, _town.Amount("gold"));
    }

    /// <summary>
    /// Cloth is made from 2 wool and boots from 2 cloth. In the first case 0 cloth is left, two
    /// rounds make 2, and 16 wool remain. In the second 2 are left, the other round adds 1 and the
    /// boots take 2, which leaves 1 cloth and 18 wool.
    /// </summary>
    [Theory]
    [InlineData("CLOTH", 5, "INV_BASE 0: 1 CAP 1", "INV_BASE 1: 2 CLOTH 1", "INV_BASE 2: 16 WOOL 1")]
    [InlineData("BOOTS", 3, "INV_BASE 0: 1 CAP 1", "INV_BASE 1: 1 CLOTH 1", "INV_BASE 2: 18 WOOL 1", "INV_BASE 3: 1 BOOTS 1")]
    public void What_is_made_or_used_up_while_more_is_on_its_way_is_there_once(string made, int removed, params string[] things)
    {
        Do(() => Items.Remove(Bag, 1, removed));
        var server = _town.Get<WebCallJsonEngine>();
        // Sent past the item system and not awaited, so the server makes a cloth under the id
        // OTHER that the game learns of only while its own crafting is under way.
        server.Send(new CallCraftItem { Item = "CLOTH", DynamicId = "OTHER", CraftInventory = Bag }, server).Forget();
        Items.CraftItem(made, Items.FindInventory(Bag)!);
        _town.Host.Run(0.5);
        Assert.Equal(things, Things);
        // As many items as filled slots: an item counted twice without a slot would escape Things.
        Assert.Equal(things.Length, _town.Get<GameDynamicModel>().Items.Count);
    }

    [Fact]
    public void What_the_server_refuses_starts_the_game_anew()
    {
        Assert.Equal(ErrorCodes.ItemsNone, Do(() => Items.Remove(Bag, 1, 5)));
        var (recipes, player) = (_town.Get<GameStaticModel>().Items, _town.Get<GameDynamicModel>());
        // Only the game's recipe is changed, to wool, which it still has after all cloth is gone.
        // The game therefore agrees to what the server will refuse.
        recipes["BOOTS"] = recipes["BOOTS"] with { CraftingMaterials = ["WOOL"] };
        Assert.Equal(ErrorCodes.ItemsNone, Items.CraftItem("BOOTS", Items.FindInventory(Bag)!));
        // The boots are there at once, as third item and for 40 gold, before the server has
        // answered.
        Assert.Equal((3, 460), (player.Items.Count, _town.Amount("gold")));

        // The server still makes boots of cloth.
        _town.Host.Run(2);
        Assert.Equal(["INV_BASE 0: 1 CAP 1", "INV_BASE 2: 20 WOOL 1"], Things);
        // The model fetched before the refusal is read again here, so the reload has to show in
        // that same object.
        Assert.Equal((2, 500), (player.Items.Count, _town.Amount("gold")));
        Assert.Contains(_town.Complaints, line => line.Contains("Sync Error", StringComparison.Ordinal));
    }

    [Fact]
    public async Task Whoever_takes_off_his_cap_when_he_is_down_has_no_less_than_nothing()
    {
        Do(() => Items.MoveOrSwap(Bag, 0, Worn, Head));
        var health = _town.Get<HealthRow>();
        for (var blow = 0; blow < 4; blow++)
        {
            await health.Buttons[0].Press();
        }

        // The maximum falls from 120 to 110 with the cap, and current health has to stop at 0 and
        // not go below it.
        Do(() => Items.MoveOrSwap(Worn, Head, Bag, 0));
        Assert.Equal(("0 of 110", "0 health"), (health.State, await health.Buttons[0].Press()));
    }

    /// <summary>Answers at once, then gives the server time: it must come to the same end.</summary>
    private int Do(Func<int> operate)
    {
        var code = operate();
        // Taken before the host runs, so this is the game's own forecast; what the server answers
        // within the next 0.2 seconds must not alter it.
        var (things, gold) = (Things, _town.Amount("gold"));
        _town.Host.Run(0.2);
        Assert.Equal(things, Things);
        Assert.Equal(gold, _town.Amount("gold"));
        return code;
    }

    private float ValueOf(CharacterStatType stat) => _town.Get<CharacterWarehouse>().MainCharacter!.Stats.GetStat(stat).GetCurrentValue();
}

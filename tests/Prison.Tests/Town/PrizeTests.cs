/*
 * Covers chests, spins and the page that shows what they bring. Two theories check the bare rules
 * with times and funds handed in, without the clock or the server. The other tests open chests and
 * launch a spin in the running town, then compare the player's amounts with the prizes named in
 * the answer, since the tests do not fix what is drawn. Restarts show whether the result was kept
 * and paid only once.
 */
using Gatehouse.Engine.Scenes;
using Gatehouse.Examples.Town.Prizes;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Prizes;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class PrizeTests : IDisposable
{
    private const string Small = "CHEST_1";
    private const string Big = "CHEST_2";
    private const string Free = "CHEST_0";

    private readonly TownHost _town = new();

    private ChestSystem Chests => _town.Get<ChestSystem>();

    private GameDynamicModel Player => _town.Get<GameDynamicModel>();

    public void Dispose() => _town.Dispose();

    /// <summary>
    /// State comes before time and price: an unopened chest gives the invalid state even at second
    /// 60. The minute is over at second 60 itself, so 59 is too early for FinishOpen, while
    /// FinishOpenInstantly is allowed at 59 but no longer at 60, nor before the start at -1.
    /// Payment matters to the two instant actions only.
    /// </summary>
    [Theory]
    [InlineData(ChestAction.StartOpen, false, 0, false, ErrorCodes.ChestsNone)]
    [InlineData(ChestAction.StartOpen, true, 0, true, ErrorCodes.ChestsInvalidState)]
    [InlineData(ChestAction.OpenInstantly, false, 0, true, ErrorCodes.ChestsNone)]
    [InlineData(ChestAction.OpenInstantly, false, 0, false, ErrorCodes.ChestsNotEnoughResources)]
    [InlineData(ChestAction.OpenInstantly, true, 0, true, ErrorCodes.ChestsInvalidState)]
    [InlineData(ChestAction.FinishOpen, false, 60, true, ErrorCodes.ChestsInvalidState)]
    [InlineData(ChestAction.FinishOpen, true, 59, true, ErrorCodes.ChestsInvalidTime)]
    [InlineData(ChestAction.FinishOpen, true, 60, false, ErrorCodes.ChestsNone)]
    [InlineData(ChestAction.FinishOpenInstantly, true, 59, true, ErrorCodes.ChestsNone)]
    [InlineData(ChestAction.FinishOpenInstantly, true, 59, false, ErrorCodes.ChestsNotEnoughResources)]
    [InlineData(ChestAction.FinishOpenInstantly, true, 60, true, ErrorCodes.ChestsInvalidTime)]
    [InlineData(ChestAction.FinishOpenInstantly, true, -1, true, ErrorCodes.ChestsInvalidTime)]
    public void A_chest_opens_in_its_time_or_for_its_price(ChestAction action, bool isOpening, int second, bool canPay, int code)
    {
        var start = DateTime.UnixEpoch.AddDays(1);
        var data = new ChestDynamicModel { IsOpening = isOpening, StartOpenTime = start, FinishOpenTime = start.AddMinutes(1) };
        Assert.Equal(code, new ChestModel(data, new ChestStaticModel()).Check(action, start.AddSeconds(second), canPay));
    }

    /// <summary>
    /// The start day counts and the end day does not: with dates from 10 to 20, day 10 is allowed
    /// and days 9 and 20 are refused. Funds equal to the price of 5 are enough. An inactive spin is
    /// reported as such even when date and funds are wrong too.
    /// </summary>
    [Theory]
    [InlineData(true, 10, 5, ErrorCodes.None)]
    [InlineData(true, 20, 5, ErrorCodes.SpinInvalidDate)]
    [InlineData(true, 9, 5, ErrorCodes.SpinInvalidDate)]
    [InlineData(true, 10, 4, ErrorCodes.SpinNotEnoughResources)]
    [InlineData(false, 20, 4, ErrorCodes.SpinNotActive)]
    public void A_spin_is_launched_on_its_dates(bool isActive, int day, int funds, int code)
    {
        var spin = new GachaSpinStaticModel { Active = isActive, StartDate = DateTime.UnixEpoch.AddDays(10), EndDate = DateTime.UnixEpoch.AddDays(20), Amount = 5 };
        Assert.Equal(code, spin.CheckLaunch(DateTime.UnixEpoch.AddDays(day), funds));
    }

    [Fact]
    public void A_free_chest_brings_prizes_once_and_is_followed_by_the_next()
    {
        // The order of these calls matters: finishing is refused first for the state, as the chest
        // was not started, and after the start for the time.
        Assert.Equal(ErrorCodes.ChestsInvalidState, _town.Wait(Chests.FinishOpen(Free)).Code);
        Assert.Equal(ErrorCodes.None, _town.Wait(Chests.StartOpen(Free)));
        Assert.Equal(ErrorCodes.ChestsInvalidTime, _town.Wait(Chests.FinishOpen(Free)).Code);
        _town.Host.Run(20);
        // Read just before the chest is finished, so that the difference holds this chest's prizes
        // and nothing else.
        var (wood, gold) = (_town.Amount("wood"), _town.Amount("gold"));
        var answer = _town.Wait(Chests.FinishOpen(Free));
        Assert.Equal(ErrorCodes.None, answer.Code);
        // Wood and gold are added up, so the check holds whichever of the two is drawn.
        Assert.Equal(_town.Amount("wood") + _town.Amount("gold") - wood - gold, answer.Prizes.Where(prize => prize.Type == GachaType.RESOURCES).Sum(prize => prize.Value));
        // An opened chest is gone from the player, so its id is unknown and it can't pay a second
        // time.
        Assert.Equal(ErrorCodes.ChestsInvalidInstanceId, _town.Wait(Chests.FinishOpen(Free)).Code);

        // Single also proves that just one chest took the place of the opened one; its new key is
        // needed for the start.
        var next = Assert.Single(Player.FreeChests).Key;
        Assert.Equal(ErrorCodes.None, _town.Wait(Chests.StartOpen(next)));
        (wood, gold) = (_town.Amount("wood"), _town.Amount("gold"));
        _town.Restart();
        // The restart must neither pay the prizes again nor forget that the next chest is opening.
        Assert.Equal((wood, gold, true), (_town.Amount("wood"), _town.Amount("gold"), Player.FreeChests[next].IsOpening));
    }

    [Fact]
    public void Whoever_does_not_wait_pays_for_the_time_that_is_left()
    {
        // A closed chest has no time at which it opens, and is not free for that.
        Assert.Equal(20, Chests.GetOpenInstantlyPriceQuantity(Chests.GetChest(Small)!));
        var answer = _town.Wait(Chests.OpenInstantly(Small));
        // 200 gems less the price of 20 are 180, and any gems found in the chest come on top.
        Assert.Equal(180 + SumOf(answer, "gems"), _town.Amount("gems"));

        Assert.Equal(ErrorCodes.None, _town.Wait(Chests.StartOpen(Big)));
        // Price and gems are both read before finishing, because the payment and the prizes change
        // them.
        var price = Chests.GetOpenInstantlyPriceQuantity(Chests.GetChest(Big)!);
        var gems = _town.Amount("gems");
        answer = _town.Wait(Chests.FinishOpenInstantly(Big));
        Assert.Equal(gems - price + SumOf(answer, "gems"), _town.Amount("gems"));
        Assert.Empty(Player.PlayerChests);

        // The prize carries the id of the character that was created, by which it can be found now
        // and again after the restart.
        var settler = answer.Prizes.Single(prize => prize.Type == GachaType.CHARACTERS).CharactersCreated.Single();
        Assert.Equal("SETTLER", _town.Get<CharacterWarehouse>().Find(settler)?.Template.Id);
        var things = answer.Prizes.Where(prize => prize.Type == GachaType.ITEMS).Sum(prize => prize.Value);
        // Without at least one item in the chest, the comparison of the bag after the restart
        // would say nothing about prizes.
        Assert.True(things > 0);
        var bag = Player.Items.Values.Sum(item => item.Quantity);

        _town.Restart();
        Assert.NotNull(_town.Get<CharacterWarehouse>().Find(settler));
        Assert.Equal((0, bag), (Player.PlayerChests.Count, Player.Items.Values.Sum(item => item.Quantity)));
        Assert.Empty(_town.Complaints);
    }

    [Fact]
    public void The_page_of_prizes_opens_by_itself_and_closes_empty()
    {
        _town.Press("ServicesMenuButton");
        // Nobody opens the page here: the spin's success has to bring it up over the services.
        var answer = _town.Wait(_town.Get<GachaSpinSystem>().LaunchSpin("GRAND"));
        _town.Host.Run(0.5);
        var page = _town.Host.Scenes.FindByName("ExampleGachaMenu")!;
        Assert.Equal(answer.Prizes.Count, PrizesOn(page));

        // One that nobody can show does not keep the next from being seen.
        page.Get<ExampleGachaMenu>()!.AssociatePrizes([new() { Type = GachaType.SKINS }, new() { Type = GachaType.RESOURCES, Json = "gold", Value = 3 }]);
        // Two prizes were added but only the gold gets a view, hence one more than the spin
        // brought.
        Assert.Equal(answer.Prizes.Count + 1, PrizesOn(page));

        _town.Press("ExampleGachaMenu/Content/CloseButton");
        _town.Host.Run(1);
        // Closing must also remove the views, or the next prizes would stand beside the old ones.
        Assert.Equal((false, 0), (page.Active, PrizesOn(page)));
        Assert.NotNull(_town.Host.Scenes.FindByName("ServicesMenu"));
    }

    /// <summary>
    /// For a prize of resources Json holds the resource's id. The sum is 0 when none matches, so
    /// callers need not ask whether the chest held any.
    /// </summary>
    private static int SumOf(PrizeAnswer answer, string resource) => answer.Prizes.Where(prize => prize.Json == resource).Sum(prize => prize.Value);

    private static int PrizesOn(SceneObject page) => page.GetAllBelow<GachaPrizeView>().Count;
}

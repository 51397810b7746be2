/*
 * Buys with money and with gems, interrupts the purchase at chosen frames or through a failing
 * server, and checks that payment and goods agree after the next start. Belongings reads gems and
 * managers together, so half a delivery fails as well. Kill leaves only what has reached the disk,
 * whereas Close ends the game in the ordinary way. After reopening, the tests run the host for a
 * moment, so that unfinished purchases can be delivered.
 */
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Prison.Data;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Shop;
using Gatehouse.Prison.Money;
using Gatehouse.Prison.World.Zones;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>Whatever happens, the player has paid once for what he has got once, or nothing at all.</summary>
public sealed class ShopTests : IDisposable
{
    /// <summary>
    /// What a new game begins with; the expected sums build on it, such as 50 + 200 = 250.
    /// </summary>
    private const int StartGems = 50;
    private const int GemsInPack = 200;

    private readonly PlayedGame _game = new();

    /// <summary>The starter pack brings gems, which the server keeps, and managers, who are in the save.</summary>
    private (int Gems, bool HasManager) Belongings =>
        (_game.Get<CurrencyService>().Gems, _game.Get<ManagerSystem>().IsHired("bookkeeper") && _game.Get<ManagerSystem>().IsHired("assistant_manager"));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_pack_is_paid_and_there_and_its_offer_goes()
    {
        // Ties the constant to the text that the player reads, so a changed pack fails here first.
        Assert.Contains($" {GemsInPack} gems", _game.Get<TextService>().Get("UI_CAP_START_PACK", "UI"));
        _game.Click("ShopButton");
        _game.Click("PurchaseButton");
        _game.Click("CancelBuyButton");
        Assert.Equal((StartGems, false), Belongings);

        _game.Click("PurchaseButton");
        _game.Click("BuyNowButton");
        _game.Host.Run(1);
        Assert.Equal((StartGems + GemsInPack, true), Belongings);
        Assert.Equal(("250", "Your income: 200%"), (_game.Read("GemsLabel"), _game.Read("TotalBonus")));
        Assert.Null(_game.Host.Scenes.FindByName("OfferInAppWidget"));
        Assert.False(_game.Get<NativeInAppSystem>().IsOpen("offer_start_pack"));

        // All gems are in view without the offer, so the list stays where it is.
        var tabs = _game.Host.Scenes.FindByName("Tabs")!.GetAllBelow<ShopTabButton>();
        // The first tab is lit at the start, and its colour is taken before the click to recognise
        // the lit tab afterwards.
        var lit = tabs[0].GroundColor;
        _game.Click("GemsTabButton");
        Assert.Same(tabs[1], Assert.Single(tabs, tab => tab.GroundColor == lit));
    }

    /// <summary>
    /// The rows mark the border: after 13 frames nothing is paid yet, while from 14 on the purchase
    /// must be completed at the next start.
    /// </summary>
    [Theory]
    [InlineData(13, false)]
    [InlineData(14, true)]
    [InlineData(15, true)]
    [InlineData(16, true)]
    public void A_purchase_that_the_end_of_the_program_interrupts_goes_on_at_the_next_start(int frames, bool isPaid)
    {
        Buy();
        _game.Host.Run(0.5);
        _game.Tap("BuyNowButton");
        _game.Host.RunFrames(frames);
        _game.Kill();
        _game.Open();
        _game.Host.Run(2);
        Assert.Equal(isPaid ? (StartGems + GemsInPack, true) : (StartGems, false), Belongings);
        Assert.False(_game.Get<NativeInAppSystem>().IsOpen("offer_start_pack"));
    }

    /// <summary>
    /// Refused, the pack is not there until the next start; lost, it is there already. Both must
    /// end with exactly one delivery.
    /// </summary>
    [Theory]
    [InlineData(ServerTrouble.Refuse, false)]
    [InlineData(ServerTrouble.Lose, true)]
    public void What_is_paid_is_not_paid_again_when_the_server_fails(ServerTrouble trouble, bool isThere)
    {
        // Set before buying, so that the purchase itself meets the trouble.
        _game.Get<ServerBehaviour>().Trouble = trouble;
        Buy();
        _game.Host.Run(0.5);
        _game.Click("BuyNowButton");
        _game.Host.Run(1);
        Assert.Equal(isThere ? (StartGems + GemsInPack, true) : (StartGems, false), Belongings);

        _game.Get<ServerBehaviour>().Trouble = ServerTrouble.None;
        _game.Close();
        _game.Open();
        _game.Host.Run(2);
        Assert.Equal((StartGems + GemsInPack, true), Belongings);
    }

    [Fact]
    public void A_manager_who_is_paid_on_a_journey_raises_the_income_on_arrival()
    {
        var profits = _game.Get<ProfitsService>();
        _game.Get<PrisonLevelsSystem>().EnterPrison("PRISON_01");
        // Watches the service of the prison being left, which was fetched before the journey. Its
        // multipliers are gone once that prison closes.
        _game.WaitUntil(() => profits.Multipliers.Count == 0, 5);
        _game.Get<ManagerSystem>().Hire("bookkeeper");
        _game.WaitForRestart();

        // He could not be saved on the way, so the shop delivers him again.
        _game.Get<ManagerSystem>().Hire("bookkeeper");
        // Hired twice, he must still count once.
        Assert.Equal(2, profits.TotalMultiplier);
    }

    /// <summary>
    /// Killed before the first frame, the game has saved neither the building nor the payment; from
    /// one frame on it has saved both.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, true)]
    public void What_gems_have_paid_for_is_there_and_they_are_gone_whenever_the_game_ends(int frames, bool isPaid)
    {
        const string Block = "P00_MODULE_02";
        var work = _game.Get<ZonesSystem>().Find(Block)!.Build;
        work.LevelUp();
        // Read while the work is still going on, because the price belongs to the unfinished work.
        var price = work.GemsPrice;
        Assert.True(work.TryFinishWithGems());
        // Both must fail before any frame has run: the work is already finished, and the gems are
        // already gone. At a price of 10, for example, 40 would be left and 41 asked for.
        Assert.Equal((false, false), (work.TryFinishWithGems(), _game.Get<CurrencyService>().TrySpendGems(StartGems - price + 1)));
        _game.Host.RunFrames(frames);
        _game.Kill();
        _game.Open();
        _game.Host.Run(0.5);
        Assert.Equal((isPaid, StartGems - (isPaid ? price : 0)), (_game.Get<ZonesSystem>().Find(Block)!.IsBuilt, _game.Get<CurrencyService>().Gems));
    }

    [Fact]
    public void A_clock_that_is_set_back_costs_nothing_and_brings_nothing()
    {
        _game.PlayHours(0.1f);
        var money = _game.Get<CurrencyService>().Money;
        _game.Close();
        // The new clock starts 100,000 seconds before the old one stopped. The second opening
        // checks that this leaves nothing to be made up for.
        _game.Open(-100_000);
        Assert.Equal(money, _game.Get<CurrencyService>().Money, 0.01);
        _game.Close();
        _game.Open();
        Assert.Equal(money, _game.Get<CurrencyService>().Money, 0.01);
    }

    /// <summary>
    /// The task is dropped because it can only go on while the test runs the host and clicks the
    /// button.
    /// </summary>
    private void Buy() => _ = _game.Get<ShopService>().Buy(_game.Get<PrisonGameStaticModel>().InApps["offer_start_pack"]);
}

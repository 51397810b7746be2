/*
 * Buys in the town's store and market and follows the money, the buttons and the sales that
 * remain. A store purchase stays open until its question is answered, so Press only starts one and
 * Buy also gives the answer. Market packs go through Exchange, which waits for the finished call.
 * Restarts in between show that purchases, limits and subscriptions are kept.
 */
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Examples.Town.Sales;
using Gatehouse.Examples.Town.Services;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class SaleTests : IDisposable
{
    private const string Starter = "Starter pack";
    private const string Treasure = "Treasure";

    private readonly TownHost _town = new();

    /// <summary>
    /// A button that can be pressed is given by its sale alone, any other with its details after a
    /// colon, so one array shows order, state and outcome.
    /// </summary>
    private string[] Buttons =>
    [
        .. from button in _town.Host.Scenes.FindByName("Sales")!.GetAllBelow<SaleButton>()
           select button.CanBePressed ? button.SaleId : $"{button.SaleId}: {button.Object.Find("Details")!.Get<Label>()!.Text}",
    ];

    public void Dispose() => _town.Dispose();

    [Fact]
    public void A_sale_is_bought_once_and_tried_again_after_a_failure()
    {
        _town.Press("ExampleSalesMenuButton");
        _town.Host.Run(0.5);
        Assert.Equal([Starter, Treasure], Buttons);

        Buy(Starter, "CancelBuyButton");
        // The failed button stays with its error, and a fresh one for the same sale is added at
        // the end.
        Assert.Equal([$"{Starter}: ERROR: NATIVE_CANCELED", Treasure, Starter], Buttons);

        Buy(Starter, "BuyNowButton");
        Assert.Equal([$"{Starter}: ERROR: NATIVE_CANCELED", Treasure, $"{Starter}: SUCCESS"], Buttons);
        // From 200 gems, 500 wood and 500 gold, the pack has added 100, 300 and 300. The cancelled
        // attempt added nothing.
        Assert.Equal((300, 800, 800), (_town.Amount("gems"), _town.Amount("wood"), _town.Amount("gold")));

        _town.Restart();
        _town.Press("ExampleSalesMenuButton");
        _town.Host.Run(0.5);
        Assert.Equal([Treasure], Buttons);
        Buy(Treasure, "BuyNowButton");
        // Only a lower bound is checked: the 800 gold from before must have grown by 200 or more.
        Assert.InRange(_town.Amount("gold"), 1000, int.MaxValue);
        Assert.Empty(_town.Get<SalesSystem>().Sales);
        // A refresh that finds no sale left still counts as a success.
        Assert.True(_town.Wait(_town.Get<SalesSystem>().Refresh()));
    }

    [Fact]
    public void Escape_leaves_the_store_and_not_the_town()
    {
        _town.Press("ExampleSalesMenuButton");
        _town.Host.Run(0.5);
        // The purchase is left waiting for its answer, so that Escape has a question to cancel.
        Press(Starter);
        _town.Get<PlayerInput>().Press(Key.Escape);
        _town.Host.Run(1);
        Assert.Equal([$"{Starter}: ERROR: NATIVE_CANCELED", Treasure, Starter], Buttons);
        Assert.Equal("TownSquare", _town.Host.Scenes.Active?.Name);
    }

    [Fact]
    public void The_market_takes_its_price_or_refuses()
    {
        var packs = _town.Get<GameStaticModel>().InGames;
        Assert.True(Exchange(packs["WOOD_PACK"]).IsOk);
        // One pack gives 100 wood for 80 gold.
        Assert.Equal((600, 420), (_town.Amount("wood"), _town.Amount("gold")));
        // Runs for 420, 340, 260, 180 and 100, five packs in all, and ends with 20 gold, too
        // little for another. With the first pack that makes 6, so wood reaches 1100.
        for (var left = 420; left >= 80; left -= 80)
        {
            Exchange(packs["WOOD_PACK"]);
        }

        Assert.Equal(ErrorCodes.InGameInsufficientResources, Exchange(packs["WOOD_PACK"]).ErrorCode);
        _town.Restart();
        Assert.Equal((1100, 20), (_town.Amount("wood"), _town.Amount("gold")));
    }

    [Fact]
    public void A_sale_that_grows_dearer_ends_with_its_limit_or_its_time()
    {
        var market = _town.Get<GameStaticModel>().InGames;
        // Three packs bring 500 gold down to 260, which is enough for the first four prices but
        // not for the fifth.
        for (var i = 0; i < 3; i++)
        {
            Exchange(market["WOOD_PACK"]);
        }

        // The price doubles with each purchase. Together the four cost 150 and leave 110, less
        // than the 160 asked next. Select is lazy, so the purchases are made in order as the
        // comparison reads them.
        Assert.Equal(["Done, for 10 gold", "Done, for 20 gold", "Done, for 40 gold", "Done, for 80 gold"], Enumerable.Range(0, 4).Select(_ => BuyWool()));
        Assert.StartsWith("It takes 160 gold", BuyWool(), StringComparison.Ordinal);
        // Brings 100 gold, so 210 are there to pay the 160, and 50 remain.
        Exchange(market["GOLD_PACK"]);
        Assert.Equal("5 wool for 160 gold", _town.Get<MarketRow>().State);
        Assert.Equal("Done, for 160 gold", BuyWool());
        // After five purchases the limit is what refuses, and no longer the price.
        Assert.Contains($"{ErrorCodes.IncrementalSalePurchaseLimitReached}", BuyWool(), StringComparison.Ordinal);

        _town.Restart();
        // Five purchases of 5 wool on top of the first 20 make 45. The limit outlasts the restart,
        // so the row has no offer to show.
        Assert.Equal((50, 45, ""), (_town.Amount("gold"), _town.Get<GameDynamicModel>().Items["IT_3"].Quantity, _town.Get<MarketRow>().State));
        // The long absence carries the sale past its end. It is then not found at all, where
        // before it was only used up.
        _town.Host.StayMinimised(3e8);
        _town.Host.Run(2);
        Assert.Contains($"{ErrorCodes.IncrementalSaleNotFound}", BuyWool(), StringComparison.Ordinal);
        Assert.Empty(_town.Get<GameDynamicModel>().IncrementalSales);

        string BuyWool() => _town.Wait(_town.Get<MarketRow>().Buttons[^1].Press());
    }

    [Fact]
    public void The_store_knows_how_long_a_subscription_lasts()
    {
        var store = _town.Get<NativeInAppSystem>();
        Assert.False(store.NativeSubscriptions["town_newspaper"].IsSubscribed);
        // Not waited for yet: the purchase can't end before the button below is pressed, and
        // waiting here would keep that from happening.
        var purchase = _town.Get<InAppSystem>().Purchase(_town.Get<GameStaticModel>().InApps["NEWSPAPER"], "TEST", () => true);
        _town.Host.Run(0.5);
        _town.Press("BuyNowButton");
        Assert.True(_town.Wait(purchase)!.IsOk);

        _town.Restart();
        var subscription = _town.Get<NativeInAppSystem>().NativeSubscriptions["town_newspaper"];
        // Some time has passed since the purchase, so the days left are rounded to 7 and not
        // compared exactly.
        Assert.Equal((true, false, 7), (subscription.IsSubscribed, subscription.IsExpired, (int)Math.Round(subscription.RemainingTime.TotalDays)));
    }

    private CallBase Exchange(InGameStaticModel pack) => _town.Wait(_town.Get<InGameSystem>().Purchase(pack, "TEST"))!;

    private void Buy(string sale, string answer)
    {
        Press(sale);
        _town.Press(answer);
        _town.Host.Run(1);
    }

    private void Press(string sale)
    {
        // After a failure two buttons bear the same sale, and only the one that can still be
        // pressed will do.
        var button = _town.Host.Scenes.FindByName("Sales")!.GetAllBelow<SaleButton>().First(button => button.SaleId == sale && button.CanBePressed);
        button.Object.Get<Button>()!.Click();
        _town.Host.Run(0.5);
    }
}

/*
 * Runs two kinds of trade. Packs from the game data are bought through InGameSystem, one button
 * for each; wool is an incremental sale from the player's data and is bought by a call sent
 * straight to the server engine. Both turn the call's error code into a sentence with the price.
 */
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Exchanges one resource for another, a pack at a time, and sells wool that grows dearer each time.</summary>
public sealed class MarketRow(InGameSystem market, GameStaticModel gameData, GameDynamicModel player, WebCallJsonEngine server) : ServiceRow
{
    private const string Wool = "WOOL";

    public override string Title => "Market";

    public override string Icon => "icon_shop";

    /// <summary>
    /// Empty without a sale, or once the limit is reached: with a limit of 3, the third purchase
    /// clears it.
    /// </summary>
    public override string State => Sale is { } sale && sale.TimesPurchased < sale.Limit ? $"{sale.Amount} wool for {PriceOfWool}" : "";

    /// <summary>
    /// Purchase can return null in place of a call, which is answered by asking the player to buy
    /// one after the other.
    /// </summary>
    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        .. gameData.InGames.Values.Select(pack => new ServiceButton($"Buy {pack.AmountResult} {pack.ResultResource}", async () =>
            await market.Purchase(pack, "MARKET") is not { } call ? "One after the other"
            : call.IsOk ? $"Done, for {pack.Amount} {pack.Resource}"
            : Outcome(call, call.ErrorCode == ErrorCodes.InGameInsufficientResources ? $"It takes {pack.Amount} {pack.Resource}" : ""))),
        new("Buy wool", BuyWool),
    ];

    private IncrementalSaleDynamicModel? Sale => player.IncrementalSales.GetValueOrDefault(Wool);

    private string PriceOfWool => $"{Sale?.GetPrice()} {Sale?.Resource}";

    private async Task<string> BuyWool()
    {
        // Kept before the call, because a purchase raises the price and the text must name what
        // was paid.
        var price = PriceOfWool;
        var call = await server.Send(new CallPurchaseIncrementalSale { IncrementalSaleId = Wool }, server);
        if (call.ErrorCode == ErrorCodes.IncrementalSaleNotFound)
        {
            // Its time has ended while the game was running.
            await server.Send(new CallRefreshIncrementalSales(), server);
        }

        // Judges the purchase, not the refresh, so a sale that has ended still reads "There is no
        // more".
        return call.IsOk ? $"Done, for {price}" : Outcome(call, call.ErrorCode switch
        {
            ErrorCodes.IncrementalSaleNotEnoughtResources => $"It takes {price}",
            ErrorCodes.IncrementalSalePurchaseLimitReached or ErrorCodes.IncrementalSaleNotFound => "There is no more",
            _ => "",
        });
    }
}

using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Exchanges one resource for another, a pack at a time.</summary>
public sealed class MarketRow(InGameSystem market, GameStaticModel gameData) : ServiceRow
{
    public override string Title => "Market";

    public override string Icon => "icon_shop";

    public override IReadOnlyList<ServiceButton> Buttons { get; } =
    [
        .. gameData.InGames.Values.Select(pack => new ServiceButton($"Buy {pack.AmountResult} {pack.ResultResource}", async () =>
            await market.Purchase(pack, "MARKET") is not { } call ? "One after the other"
            : call.IsOk ? $"Done, for {pack.Amount} {pack.Resource}"
            : Outcome(call, call.ErrorCode == ErrorCodes.InGameInsufficientResources ? $"It takes {pack.Amount} {pack.Resource}" : ""))),
    ];
}

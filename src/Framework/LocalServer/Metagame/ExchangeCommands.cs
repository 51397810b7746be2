/*
 * Sells resources for the premium one in two ways: Convert sells an amount that the request names,
 * and Fill works the amount out from the room that is left. Both let ReadResource check the
 * resource first, change the account in one chain and store it once, so a refusal on the way
 * leaves the records as they were.
 */
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Turns the premium resource into others.</summary>
internal sealed class ExchangeCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    private const float Full = 100;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("User/ConvertResource", Convert), ("User/FillWarehouse", Fill)];

    private JObject Convert(ServerRequest request)
    {
        var (account, resource, amount, premium) = (request.Account, ReadResource(request), request.Number("amount"), gameData.Prices.GetPremiumId());
        // A negative amount would take the resource away in Receive below instead of adding it.
        if (amount <= 0)
        {
            throw ServerRequest.Bad();
        }

        var price = gameData.Prices.CalculateConversionToPremium(resource, amount);
        if (account.Resources.GetValueOrDefault(premium) <= price)
        {
            throw new RefusalException(ErrorCodes.UserFillWarehouseInsufficientPremium);
        }

        account = account.Receive(premium, -price).Receive(resource, amount);
        records.Keep(account);
        return ServerReply.Changes(account);
    }

    private JObject Fill(ServerRequest request)
    {
        var (account, resource, prices) = (request.Account, ReadResource(request), gameData.Prices);
        // Without a percentage the whole room is filled; values outside 0 to 100 are brought to
        // the nearest end.
        var share = request.Has("percentage") ? Math.Clamp(request.Fraction("percentage"), 0, Full) : Full;
        // With room for 250 and 50 percent this gives 125. The cast drops fractions, so room for 1
        // at 50 percent gives 0 and is refused below like a full store.
        var amount = (int)(gameData.RoomFor(account, resource) * (share / Full));
        if (amount == 0)
        {
            throw new RefusalException(ErrorCodes.UserFillAlreadyMax);
        }

        account = account.Pay(prices.GetPremiumId(), prices.CalculateConversionToPremium(resource, amount), ErrorCodes.UserFillWarehouseInsufficientPremium)
            .Receive(resource, amount);
        records.Keep(account);
        return ServerReply.Changes(account);
    }

    /// <summary>
    /// Accepts only resources that have a price definition, and not the premium one, which is the
    /// means of payment.
    /// </summary>
    private string ReadResource(ServerRequest request)
    {
        var (resource, prices) = (request.Text("resource"), gameData.Prices);
        return prices.Definitions.ContainsKey(resource) && resource != prices.GetPremiumId()
            ? resource
            : throw new RefusalException(ErrorCodes.UserUnknownResource);
    }
}

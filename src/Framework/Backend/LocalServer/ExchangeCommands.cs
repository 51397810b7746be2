/*
 * Plays the server's part in spending the premium resource. Convert buys a given amount of a
 * resource, Fill buys a share of the free room, and both take the price from
 * CalculateConversionToPremium. Each builds a changed account and keeps it last, so a refusal
 * leaves the record as it was.
 */
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>Turns the premium resource into others.</summary>
internal sealed class ExchangeCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    private const float Full = 100;

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("User/ConvertResource", Convert), ("User/FillWarehouse", Fill)];

    private JObject Convert(ServerRequest request)
    {
        var (account, resource, amount, premium) = (request.Account, request.Text("resource"), request.Number("amount"), gameData.Prices.GetPremiumId());
        var price = gameData.Prices.CalculateConversionToPremium(resource, amount);
        // A negative amount would hand out premium in exchange for the resource, and premium can't
        // buy itself.
        if (amount <= 0 || price < 0 || resource == premium)
        {
            throw ServerRequest.Bad();
        }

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
        var (account, resource, prices) = (request.Account, request.Text("resource"), gameData.Prices);
        if (!prices.Definitions.ContainsKey(resource) || resource == prices.GetPremiumId())
        {
            throw new RefusalException(ErrorCodes.UserUnknownResource);
        }

        // Without a percentage the whole room is filled; values outside 0 to 100 are pulled to the
        // nearer end.
        var share = request.Has("percentage") ? Math.Clamp(request.Fraction("percentage"), 0, Full) : Full;
        // Cuts off the fraction: 33 percent of a room of 10 gives 3.
        var amount = (int)(gameData.RoomFor(account, resource) * (share / Full));
        // Happens when there is no room, and also when the share comes to less than one, as 25
        // percent of 3 does.
        if (amount == 0)
        {
            throw new RefusalException(ErrorCodes.UserFillAlreadyMax);
        }

        account = account.Pay(prices.GetPremiumId(), prices.CalculateConversionToPremium(resource, amount), ErrorCodes.UserFillWarehouseInsufficientPremium)
            .Receive(resource, amount);
        records.Keep(account);
        return ServerReply.Changes(account);
    }
}

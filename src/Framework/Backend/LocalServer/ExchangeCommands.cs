using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>Turns the premium resource into others.</summary>
internal sealed class ExchangeCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("User/ConvertResource", Convert)];

    private JObject Convert(ServerRequest request)
    {
        var (account, resource, amount, premium) = (request.Account, request.Text("resource"), request.Number("amount"), gameData.Prices.GetPremiumId());
        var price = gameData.Prices.CalculateConversionToPremium(resource, amount);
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
}

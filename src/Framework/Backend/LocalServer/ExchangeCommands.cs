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
        var (left, had) = (account.Resources.GetValueOrDefault(premium) - price, account.Resources.GetValueOrDefault(resource));
        if (amount <= 0 || price < 0 || resource == premium)
        {
            throw ServerRequest.Bad();
        }

        if (left <= 0)
        {
            throw new RefusalException(ErrorCodes.UserFillWarehouseInsufficientPremium);
        }

        account = account with { Resources = account.Resources.SetItem(premium, left).SetItem(resource, had + amount) };
        records.Keep(account);
        return ServerReply.Changes(account);
    }
}

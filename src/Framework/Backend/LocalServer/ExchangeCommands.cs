using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Rules;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>Turns the premium resource into others.</summary>
internal sealed class ExchangeCommands(ServerRecords records, GameDataFile gameData) : ICommandFamily
{
    private readonly Lazy<ResourcesWarehouse> _prices = new(() => new ResourcesWarehouse { Definitions = gameData.Read<ResourceStaticModel>("resources") });

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("User/ConvertResource", Convert)];

    private JObject Convert(ServerRequest request)
    {
        var (account, resource, amount, premium) = (request.Account, request.Text("resource"), request.Number("amount"), _prices.Value.GetPremiumId());
        var price = _prices.Value.CalculateConversionToPremium(resource, amount);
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

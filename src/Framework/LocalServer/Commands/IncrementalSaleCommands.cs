/*
 * Sells limited offers that are stored with the player. Both commands load them through SalesOf,
 * which leaves out the expired ones, and end in Keep, which writes the rest back, so either
 * command also clears expired sales from the account. The loaded sales are copies, so a change to
 * one counts only once Keep has stored it.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Sells what grows dearer with each purchase, for what the player has.</summary>
internal sealed class IncrementalSaleCommands(ServerRecords records, PrizeService prizes, IClock clock) : ICommandFamily
{
    private const string Kind = "incrementalSales";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("IncrementalSales/Purchase", Purchase), ("IncrementalSales/Refresh", Refresh)];

    /// <summary>
    /// Gives each new id the same template: ids a and b with template t become a: t and b: t.
    /// </summary>
    private static JObject Created(IEnumerable<string> ids, string template) => new(ids.Select(id => new JProperty(id, template)));

    private JObject Purchase(ServerRequest request)
    {
        var (account, sales) = (request.Account, SalesOf(request.Account));
        // An expired sale is already filtered out here, so it is refused as not found.
        var sale = sales.GetValueOrDefault(request.Text("incrementalSaleId")) ?? throw new RefusalException(ErrorCodes.IncrementalSaleNotFound);
        if (sale.TimesPurchased >= sale.Limit)
        {
            throw new RefusalException(ErrorCodes.IncrementalSalePurchaseLimitReached);
        }

        // The price is read before the counter goes up, so the player pays for this purchase and
        // not at the price of the next.
        account = account.Pay(sale.Resource, sale.GetPrice(), ErrorCodes.IncrementalSaleNotEnoughtResources);
        sale.TimesPurchased++;
        var prize = new GachaPrizesModel { TypeName = sale.Type, Json = sale.Prize, Value = sale.Amount };
        var answer = Keep(prizes.Grant(account, [prize]), sales, prize);
        // The ids of what was created are read only after Grant has handled the prize in the step
        // above.
        answer["characters_created"] = Created(prize.CharactersCreated, sale.Prize);
        answer["items_created"] = Created(prize.ItemsCreated, sale.Prize);
        return answer;
    }

    private JObject Refresh(ServerRequest request) => Keep(request.Account, SalesOf(request.Account));

    private Dictionary<string, IncrementalSaleDynamicModel> SalesOf(Account account)
    {
        var now = clock.UtcNow.ToTimestamp();
        // A sale that ends exactly now counts as expired.
        return account.Read<IncrementalSaleDynamicModel>(Kind).Where(sale => sale.Value.EndTime > now).ToDictionary();
    }

    private JObject Keep(Account account, Dictionary<string, IncrementalSaleDynamicModel> sales, params GachaPrizesModel[] bought)
    {
        account = account.With(Kind, sales);
        records.Keep(account);
        var answer = PrizeService.Answer(account, bought, Kind);
        answer["noIncrementalSales"] = sales.Count == 0;
        return answer;
    }
}

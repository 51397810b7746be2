/*
 * Keeps the player's sales in his account. Purchase lets BuyCommands redeem the pack and gives it
 * a callback that uses up the sale, while Refresh drops the sales that have run out. Both replies
 * go through Tell, which adds whether any sale is left.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Keeps what the player is offered for a while. Each sale is for one purchase.</summary>
internal sealed class SaleCommands(ServerRecords records, BuyCommands purchases, IClock clock) : ICommandFamily
{
    private const string Kind = "sales";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("Sales/Purchase", Purchase), ("Sales/Refresh", Refresh)];

    private static JObject Tell(JObject answer, Account account)
    {
        answer["noSales"] = account.Read<SaleDynamicModel>(Kind).Count == 0;
        return answer;
    }

    private JObject Purchase(ServerRequest request)
    {
        // The sale must exist and be for this very pack, or the purchase is refused. The removal
        // counts only through With, which puts the shortened list into the account.
        var answer = purchases.Redeem(request, (account, pack) =>
        {
            var (sales, id) = (account.Read<SaleDynamicModel>(Kind), request.Text("saleId"));
            return sales.Remove(id, out var sale) && sale.InApp == pack ? account.With(Kind, sales) : throw new RefusalException(ErrorCodes.SaleNotFound);
        }, Kind);
        return Tell(answer, request.Account);
    }

    private JObject Refresh(ServerRequest request)
    {
        var (account, now) = (request.Account, clock.UtcNow.ToTimestamp());
        // A sale ends at its EndTime: with EndTime 100 it is still there at 99 and gone at 100.
        account = account.With(Kind, account.Read<SaleDynamicModel>(Kind).Where(sale => sale.Value.EndTime > now).ToDictionary());
        records.Keep(account);
        return Tell(ServerReply.Whole(account, Kind), account);
    }
}

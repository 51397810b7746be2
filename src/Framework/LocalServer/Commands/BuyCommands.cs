/*
 * Answers the purchase commands. Redeem checks the signed receipt, grants the pack and notes the
 * order id in the account; Test later looks for that id, and Exchange trades one resource for
 * another without a receipt. Accounts are immutable, so each step returns a new one, and the
 * result counts only once it is handed to the records.
 */
using System.Security.Cryptography;
using System.Text;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Commands;

/// <summary>Grants what the practice shop has sold, for a true receipt and once, and exchanges what the player has for something else.</summary>
internal sealed class BuyCommands(ServerRecords records, GameDataFile gameData, PrizeService prizes, StoreJournal store) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("Buy/InApp", request => Redeem(request, static (account, _) => account)),
        ("Buy/InGame", Exchange),
        ("Buy/Test", Test),
    ];

    /// <param name="request">Names the pack, and brings the shop's receipt.</param>
    /// <param name="settle">What else belongs to the purchase of a pack, named by its id.</param>
    /// <param name="kinds">What that changes.</param>
    public JObject Redeem(ServerRequest request, Func<Account, string, Account> settle, params IEnumerable<string> kinds)
    {
        var account = request.Account;
        var pack = gameData.Read<InAppStaticModel>("inApps").GetValueOrDefault(request.Text("inApp")) ?? throw new RefusalException(ErrorCodes.InAppNotFound);
        var order = ReadOrder(request.Text("receipt"), request.Has("key") ? request.Text("key") : "");
        // Refused are a receipt that fails the signature check, a purchase state other than 0, a
        // product that is not this pack's, and an order that another account already holds. The
        // buyer's own account passes, so a repeated request still gets an answer.
        if (order is not { PurchaseState: 0 } || order.ProductId != pack.Sku || records.FindBuyer(order.OrderId) is { } buyer && buyer.Id != account.Id)
        {
            throw new RefusalException(ErrorCodes.InAppInvalidReceipt);
        }

        List<GachaPrizesModel> drawn = [];
        // A known order skips the grant and leaves the drawn prizes empty, so sending a receipt
        // twice answers with the account as it stands and adds nothing.
        if (!account.Orders.Contains(order.OrderId))
        {
            drawn = prizes.Draw(pack.Gacha);
            // The caller's settle runs first, then the pack's resources, then the drawn prizes.
            // The order id goes into the same new account, so the goods and the mark against a
            // second grant are stored together.
            account = prizes.Grant(Grant(settle(account, pack.Id), pack), drawn) with { Orders = account.Orders.Add(order.OrderId) };
        }

        records.KeepNow(account);
        var answer = PrizeService.Answer(account, drawn, kinds);
        answer["tid"] = order.OrderId;
        return answer;
    }

    private static JObject Test(ServerRequest request) => request.Account.Orders.Contains(request.Text("tid"))
        ? new JObject { ["v"] = true }
        : throw new RefusalException(ErrorCodes.InAppNotFound);

    private Account Grant(Account account, InAppStaticModel pack)
    {
        for (var i = 0; i < pack.GetResourcesCount(); i++)
        {
            if (pack.GetResourceType(i) is { } resource and not InAppStaticModel.NoResource)
            {
                account = account.Receive(resource, pack.GetResourceAmount(i));
            }
        }

        // Each fill works on the account left by the one before, so the room is measured after the
        // pack's own resources have been added.
        return pack.FillWarehouses.Aggregate(account, (filled, resource) => filled.Receive(resource, gameData.RoomFor(filled, resource)));
    }

    private JObject Exchange(ServerRequest request)
    {
        var pack = gameData.Read<InGameStaticModel>("inGames").GetValueOrDefault(request.Text("inGame")) ?? throw new RefusalException(ErrorCodes.InGameNotFound);
        var drawn = prizes.Draw(pack.Gacha);
        // The price is paid before the result arrives, so the result can't help to pay for itself.
        // Pay throws before anything is kept.
        var account = request.Account.Pay(pack.Resource, pack.Amount, ErrorCodes.InGameInsufficientResources).Receive(pack.ResultResource, pack.AmountResult);
        account = prizes.Grant(account, drawn);
        records.Keep(account);
        return PrizeService.Answer(account, drawn);
    }

    /// <returns>None when the shop has not signed it.</returns>
    private StoreOrder? ReadOrder(string receipt, string signature)
    {
        using var key = ECDsa.Create();
        key.ImportSubjectPublicKeyInfo(store.PublicKey, out _);
        // Base64 never decodes to more bytes than it has characters, so the buffer is large
        // enough: 96 characters give at most 72 bytes.
        var bytes = new byte[signature.Length];
        // The receipt is parsed only after its exact text has passed the check; a signature that
        // is not Base64 gives null, not an exception.
        return Convert.TryFromBase64String(signature, bytes, out var length)
            && key.VerifyData(Encoding.UTF8.GetBytes(receipt), bytes.AsSpan(0, length), HashAlgorithmName.SHA256)
            ? JsonConvert.DeserializeObject<StoreOrder>(receipt)
            : null;
    }
}

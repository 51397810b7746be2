/*
 * Plays the server's part for store purchases. Redeem checks the signed receipt through ReadOrder,
 * adds the pack's resources through Grant and keeps the order id on the account, where Test later
 * looks for it. Because the id is kept, a repeated receipt grants nothing more, yet still gets a
 * normal answer.
 */
using System.Collections.Immutable;
using System.Security.Cryptography;
using System.Text;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Monetisation.Store;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>Grants what the practice shop has sold: for a true receipt, and once.</summary>
internal sealed class BuyCommands(ServerRecords records, GameDataFile gameData, StoreJournal store) : ICommandFamily
{
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands => [("Buy/InApp", Redeem), ("Buy/Test", Test)];

    /// <summary>
    /// The answer is true or a refusal; v is never false.
    /// </summary>
    private static JObject Test(ServerRequest request) => request.Account.Orders.Contains(request.Text("tid"))
        ? new JObject { ["v"] = true }
        : throw new RefusalException(ErrorCodes.InAppNotFound);

    private JObject Redeem(ServerRequest request)
    {
        var account = request.Account;
        var pack = gameData.Read<InAppStaticModel>("inApps").GetValueOrDefault(request.Text("inApp")) ?? throw new RefusalException(ErrorCodes.InAppNotFound);
        var order = ReadOrder(request.Text("receipt"), request.Has("key") ? request.Text("key") : "");
        // A null order fails the first test, so the later ones can read it. An order id held by
        // another account is refused, while the same account may send it again.
        if (order is not { PurchaseState: 0 } || order.ProductId != pack.Sku || records.FindBuyer(order.OrderId) is { } buyer && buyer.Id != account.Id)
        {
            throw new RefusalException(ErrorCodes.InAppInvalidReceipt);
        }

        if (!account.Orders.Contains(order.OrderId))
        {
            // Order id and resources change in one new record, so neither can be kept without the
            // other.
            account = account with { Orders = account.Orders.Add(order.OrderId), Resources = Grant(account.Resources, pack) };
        }

        records.KeepNow(account);

        return new JObject
        {
            ["player"] = new JObject { ["resources"] = JObject.FromObject(account.Resources) },
            ["dynamicData"] = new JObject(),
            ["prizes"] = new JArray(),
            ["tid"] = order.OrderId,
        };
    }

    private static ImmutableSortedDictionary<string, int> Grant(ImmutableSortedDictionary<string, int> resources, InAppStaticModel pack)
    {
        for (var i = 0; i < pack.GetResourcesCount(); i++)
        {
            if (pack.GetResourceType(i) is { } resource and not InAppStaticModel.NoResource)
            {
                // Adds to what is there: 100 held plus entries of 50 and 20 for the same resource
                // make 170.
                resources = resources.SetItem(resource, resources.GetValueOrDefault(resource) + pack.GetResourceAmount(i));
            }
        }

        return resources;
    }

    /// <returns>None when the shop has not signed it.</returns>
    private StoreOrder? ReadOrder(string receipt, string signature)
    {
        using var key = ECDsa.Create();
        key.ImportSubjectPublicKeyInfo(store.PublicKey, out _);
        // Base64 turns 4 characters into at most 3 bytes, so a buffer as long as the text is
        // enough: 96 characters need 72 bytes.
        var bytes = new byte[signature.Length];
        // Malformed Base64 gives false, not an exception. The signature covers the receipt's exact
        // UTF-8 bytes, and the receipt is parsed only after it holds.
        return Convert.TryFromBase64String(signature, bytes, out var length)
            && key.VerifyData(Encoding.UTF8.GetBytes(receipt), bytes.AsSpan(0, length), HashAlgorithmName.SHA256)
            ? JsonConvert.DeserializeObject<StoreOrder>(receipt)
            : null;
    }
}

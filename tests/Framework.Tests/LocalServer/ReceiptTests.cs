/*
 * Checks which receipts the game server honours and that it grants gems once for each. The
 * constructor logs a player in, records a few_gems order in the StoreJournal and signs its JSON
 * text; the tests then send these through Ask in fitting and unfitting combinations. Each test has
 * its own folder and client, so the balance begins at Start.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Tests.Backend;
using Newtonsoft.Json;
using Xunit;

namespace Gatehouse.Framework.Tests.LocalServer;

/// <summary>What the game server gives for a receipt.</summary>
public sealed class ReceiptTests : IDisposable
{
    private const int Start = 50;

    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly ClientHost _client;
    private readonly string _receipt;
    private readonly string _signature;

    public ReceiptTests()
    {
        _client = new ClientHost(_folder);
        _client.Login();
        var journal = _client.Get<StoreJournal>();
        _receipt = JsonConvert.SerializeObject(journal.Add("few_gems"));
        // The signature covers this exact text, so the receipt has to be sent just as it was
        // serialised.
        _signature = journal.Sign(_receipt);
    }

    /// <summary>
    /// Read anew from the client at each use, so it shows the balance after the latest call.
    /// </summary>
    private int Gems => _client.Get<UserController>().GetResourceAmount("gems");

    public void Dispose()
    {
        _client.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_purchase_is_granted_once_however_often_it_is_told()
    {
        var call = Ask("few", _receipt, _signature);
        Assert.Equal((true, Start + 100), (call.IsOk, Gems));
        // Telling it again succeeds but adds nothing: 50 plus 100 stays 150.
        Assert.True(Ask("few", _receipt, _signature).IsOk);
        Assert.Equal(Start + 100, Gems);

        var known = new CallTestTid { Tid = call.Tid };
        _client.Ask(known);
        // The server remembers the purchase by the Tid of the first call, while an unknown Tid
        // gets an error.
        Assert.True(known.V);
        Assert.Equal(ErrorCodes.InAppNotFound, _client.Ask(new CallTestTid { Tid = "another" }));

        // Somebody else comes with the same receipt.
        _client.Get<GameStaticModel>().LocalUserId = "";
        _client.Login();
        // The receipt is spent for this player too: the call is refused and the balance stays at
        // 50.
        Assert.Equal((ErrorCodes.InAppInvalidReceipt, Start), (Ask("few", _receipt, _signature).ErrorCode, Gems));
    }

    [Fact]
    public void Nothing_is_granted_for_what_nobody_has_sold()
    {
        // A copy of the order for another product, sent below with the signature of the unchanged
        // text.
        var other = JsonConvert.SerializeObject(JsonConvert.DeserializeObject<StoreOrder>(_receipt)! with { ProductId = "many_gems" });
        // An unknown pack has an error of its own, even with a valid receipt and signature.
        Assert.Equal(ErrorCodes.InAppNotFound, Ask("none", _receipt, _signature).ErrorCode);
        // In turn: a receipt for another product, an altered receipt under the old signature, no
        // signature, a wrong signature, and an empty order.
        foreach (var (pack, receipt, signature) in new[]
        {
            ("many", _receipt, _signature), ("many", other, _signature), ("few", _receipt, null), ("few", _receipt, "?"), ("few", "{}", _signature),
        })
        {
            Assert.Equal(ErrorCodes.InAppInvalidReceipt, Ask(pack, receipt, signature).ErrorCode);
        }

        // None of the refused calls has changed the balance.
        Assert.Equal(Start, Gems);
    }

    private CallInApp Ask(string pack, string receipt, string? signature)
    {
        var call = new CallInApp { InApp = pack, Receipt = receipt };
        // For null, Key is left as the call was created with it, which is the case of a missing
        // signature.
        if (signature is not null)
        {
            call.Key = signature;
        }

        _client.Ask(call);
        return call;
    }
}

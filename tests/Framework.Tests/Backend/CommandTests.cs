/*
 * Checks how a few calls treat their replies and parameters: which gacha replies announce prizes,
 * when sales records are dropped, and which numbers are sent as texts. Replies are queued on the
 * host's server before the call is made, and nothing is answered until the host runs. The last
 * test reads CallParameters alone and needs no server.
 */
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Buildings;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Prizes;
using Gatehouse.Framework.Monetisation.Store;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class CommandTests : IDisposable
{
    private readonly ClientHost _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Prizes_are_shown_before_the_caller_hears_of_them()
    {
        var heard = new List<string>();
        _client.Get<MessageBus>().Subscribe<EventGachaCallSuccessful>(won => heard.Add($"{won.Prizes.Single().Type}"));
        _client.Get<MessageBus>().Subscribe<OnCallBaseOk>(_ => heard.Add("ok"));
        const string Reply = """{"result": 1, "prizes": [{"type": "Items", "value": 2}]}""";
        _client.Server.Replies.Enqueue(Reply);
        _client.Server.Replies.Enqueue(Reply);

        _client.Call(new CallSpinLaunch { Spin = "daily" });
        _client.Call(new CallStartOpen { Id = "chest" });
        _client.Host.Run(0.2);

        // ITEMS comes before the first ok, so it belongs to the spin; the chest gets the same
        // prizes and adds just its ok.
        Assert.Equal(["ITEMS", "ok", "ok"], heard);
        Assert.Equal(GachaType.NONE, new GachaPrizesModel { TypeName = "1" }.Type);
    }

    [Theory]
    [InlineData("false", 2)]
    [InlineData("true", 0)]
    public void Sales_that_have_ended_are_forgotten(string noSales, int records)
    {
        // The reply carries a and b in both cases; false leaves 2 records, true leaves 0. The
        // closing braces stay apart because two together would end an interpolation here.
        _client.Server.Replies.Enqueue($$"""
            {"result": 1, "noIncrementalSales": {{noSales}}, "dynamicData": {"incrementalSales": {"a": {"id": "a"}, "b": {"id": "b"} } } }
            """);

        _client.Call(new CallRefreshIncrementalSales());
        _client.Host.Run(0.1);

        Assert.Equal(records, _client.Get<GameDynamicModel>().IncrementalSales.Count);
    }

    [Fact]
    public void Some_numbers_travel_as_texts()
    {
        Assert.Equal(("5", "b"), (new CallLevelUp { Time = 5, Id = "b" }.CallParameters["Time"], new CallLevelUp { Id = "b" }.CallParameters["Id"]));
        Assert.Equal("3", new CallRemoveItem { Quantity = 3 }.CallParameters["quantity"]);
        Assert.Equal(3, new CallCraftItem { Quantity = 3 }.CallParameters["quantity"]);
    }
}

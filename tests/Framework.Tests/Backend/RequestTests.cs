using Autofac;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Backend.Commands;
using Gatehouse.Framework.Foundation.Messages;
using R3;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class RequestTests : IDisposable
{
    private const string Granted = """{"result": 1, "errorCode": 99}""";

    private readonly ClientHost _client = new(kernelSettings: """{"BlockCallOnInvalidSession": true}""");

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_request_is_a_signed_form_with_its_parameters_in_order()
    {
        _client.Get<CoreServerSettings>().Session = "s1";
        _client.Server.Replies.Enqueue(Granted);
        _client.Server.Replies.Enqueue(Granted);

        _client.Call<CallInBoxClaim>(call => (call.MessageId, call.MessageId) = ("first", "m"));
        _client.Call<CallProgressSet>(call => (call.Chapter, call.CurrentLevel) = ("intro", 3));
        _client.Host.Run(0.2);

        Assert.Equal(["/index.php/InBox/Claim", "/index.php/Progress/Set"], _client.Server.Paths);
        const string Common = "\"version\":0.5,\"protocol_version\":2,\"os\":\"ANDROID\",\"time_zone_diff\":0}";
        Assert.Equal("{\"session\":\"s1\",\"message_id\":\"m\"," + Common, _client.Server.Posts[0].Data);
        Assert.Equal("{\"chapter\":\"intro\",\"current_level\":3,\"session\":\"s1\"," + Common, _client.Server.Posts[1].Data);
        Assert.All(_client.Server.Posts, post => Assert.True(_client.Get<ISecuritySigner>().Check(post.Data, post.Signature)));
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void A_reply_is_merged_into_the_live_records_before_anybody_hears_of_it()
    {
        var player = _client.Get<UserModel>();
        player.Resources = new() { ["gems"] = new(3), ["gold"] = new(7) };
        var heard = new List<int>();
        using var hearing = player.Resources["gems"].Subscribe(heard.Add);
        _client.Get<IMessageBus>().Subscribe<OnCallBaseOk>(ok => heard.Add(-((CallCheckLink)ok.CallObject).PlayerLevel));
        _client.Server.Replies.Enqueue("""
            {"result": 1, "playerLevel": 4, "command": "x", "leftTries": 99, "callParameters": {"a": 1},
             "player": {"nick": "Ann", "device": null, "resources": {"gems": 5}}}
            """);

        var outcomes = _client.Call<CallCheckLink>(call => call.Id = "id");
        _client.Host.Run(0.1);

        Assert.Equal([3, 5, -4], heard);
        Assert.Equal(("Ann", "", 7), (player.Nick.Value, player.Device, player.Resources["gold"].Value));
        Assert.Equal(["ok"], outcomes);
    }

    [Theory]
    [InlineData("""{"result": 1, "errorCode": 4}""", 1, 4, "Success", "ok")]
    [InlineData("""{"result": 2, "errorCode": 300}""", 2, 300, "Success", "fail")]
    [InlineData("""{"result": 2, "errorCode": 201}""", 2, 201, "ServerError", "fail")]
    [InlineData("{}", 0, -1, "ServerError", "fail")]
    [InlineData("""{"result": 2, "errorCode": 101}""", 2, 101, "ServerError", "")]
    [InlineData("""{"result": 1, "playerLevel": "high"}""", 0, -1, "ClientError", "fail")]
    [InlineData("""{"result": 1, "pla""", 0, -1, "ClientError", "fail")]
    [InlineData("<HTML>sorry</HTML>", 0, 7, "ProxyError", "fail")]
    [InlineData("<Html>sorry</Html>", 0, 4, "ServerError", "fail")]
    [InlineData("", 0, 4, "ServerError", "fail")]
    public void Every_reply_ends_in_a_result_an_event_and_an_answer(string reply, int result, int code, string happening, string outcome)
    {
        var happenings = Listen();
        _client.Server.Replies.Enqueue(reply);
        CallBase? sent = null;

        var outcomes = _client.Call<CallCheckLink>(call => sent = call);
        _client.Host.Run(0.1);

        Assert.Equal((result, code), (sent!.Result, sent.ErrorCode));
        Assert.Equal(["Started", happening], happenings);
        Assert.Equal(outcome, string.Join(' ', outcomes));
    }

    [Fact]
    public void A_lost_connection_is_tried_three_times_behind_those_who_wait()
    {
        var happenings = Listen();
        foreach (var reply in new[] { null, Granted, null, null, Granted })
        {
            _client.Server.Replies.Enqueue(reply);
        }

        var first = _client.Call<CallInBoxRefresh>();
        var second = _client.Call<CallEcho>();
        _client.Host.Run(0.2);
        var third = _client.Call<CallEcho>();
        _client.Host.Run(0.2);

        Assert.Equal(["InBox/Refresh", "echo", "InBox/Refresh", "InBox/Refresh", "echo"], _client.Server.Paths.Select(path => path["/index.php/".Length..]));
        Assert.Equal(["Started", "Started", "Success", "Started", "Started", "ServerError", "Started", "Success"], happenings);
        Assert.Equal("fail ok ok", string.Join(' ', first.Concat(second).Concat(third)));
    }

    [Fact]
    public void A_silent_server_holds_nobody_up_for_ever()
    {
        _client.Server.IsSilent = true;
        var outcomes = _client.Call<CallEcho>();

        _client.Host.Run(89);
        Assert.Empty(outcomes);
        _client.Host.Run(2);
        Assert.Equal(["fail"], outcomes);
    }

    [Fact]
    public void A_stop_drops_what_was_asked_and_the_next_request_is_sent()
    {
        _client.Server.IsSilent = true;
        var outcomes = _client.Call<CallEcho>().Concat(_client.Call<CallEcho>());
        _client.Host.Run(0.1);
        var happenings = Listen();

        _client.Get<IWebCallEngine>().Stop();
        _client.Server.IsSilent = false;
        _client.Server.Replies.Enqueue(Granted);
        var next = _client.Call<CallEcho>();
        _client.Host.Run(100);

        Assert.Empty(outcomes);
        Assert.Equal(["Started", "Success"], happenings);
        Assert.Equal(["ok"], next);
    }

    [Fact]
    public void A_caller_that_fails_hears_of_it_and_does_not_hold_up_the_next()
    {
        var happenings = Listen();
        _client.Server.Replies.Enqueue(Granted);
        _client.Server.Replies.Enqueue(Granted);

        _client.Get<CallFactory>().Create<CallEcho>()!.Call(
            _ => throw new InvalidOperationException("in the success callback"),
            _ => throw new InvalidOperationException("in the failure callback"));
        var next = _client.Call<CallEcho>();
        _client.Host.Run(0.2);

        Assert.Equal(["Started", "ClientError", "Started", "Success"], happenings);
        Assert.Equal(["ok"], next);
        Assert.Equal(2, _client.Errors.Count);
    }

    [Fact]
    public void A_salt_that_cannot_be_read_fails_the_request_and_only_that()
    {
        _client.Get<CoreServerSettings>().SetSalt(StringCipher.Encrypt("salt", "phrase"), "another");

        var outcomes = _client.Call<CallEcho>();
        _client.Host.Run(0.1);
        _client.Get<CoreServerSettings>().SetSalt("", "");
        _client.Server.Replies.Enqueue(Granted);
        var next = _client.Call<CallEcho>();
        _client.Host.Run(0.1);

        Assert.Equal(["fail"], outcomes);
        Assert.Equal(["ok"], next);
    }

    [Fact]
    public void Requests_are_made_as_long_as_their_container_lives()
    {
        var factory = new CallFactory();
        var builder = new ContainerBuilder();
        builder.RegisterInstance(factory);
        using var application = builder.Build();
        for (var scene = 0; scene < 2; scene++)
        {
            using var container = application.BeginLifetimeScope(scoped => scoped.Call<CallEcho>());
            Assert.NotNull(factory.Create<CallEcho>());
        }

        Assert.Empty(_client.Errors);
        Assert.Null(factory.Create<CallEcho>());
        using var twice = application.BeginLifetimeScope(scoped =>
        {
            scoped.Call<CallInApp>();
            scoped.CallInstead<CallInApp, CallPurchaseSale>();
            scoped.Call<CallInApp>();
        });
        Assert.IsType<CallInApp>(factory.Create<CallInApp>());
        Assert.Equal(
            [
                "CallFactory::Create doesn't contains definition for Gatehouse.Framework.Backend.Commands.CallEcho",
                "Overwriting call: CallFactory already contains Gatehouse.Framework.Backend.Commands.CallInApp registered call type.",
            ],
            _client.Errors);
    }

    private List<string> Listen()
    {
        var happenings = new List<string>();
        var bus = _client.Get<IMessageBus>();
        bus.Subscribe<CallStartedEvent>(_ => happenings.Add("Started"));
        bus.Subscribe<CallSuccessEvent>(_ => happenings.Add("Success"));
        bus.Subscribe<CallServerErrorEvent>(_ => happenings.Add("ServerError"));
        bus.Subscribe<CallClientErrorEvent>(_ => happenings.Add("ClientError"));
        bus.Subscribe<CallProxyErrorEvent>(_ => happenings.Add("ProxyError"));
        return happenings;
    }
}

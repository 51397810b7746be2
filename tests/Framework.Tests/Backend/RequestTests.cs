/*
 * Follows requests through the engine: building and signing the form, sending one at a time,
 * trying again, merging the reply into the models, raising events and answering the sender. Calls
 * made through the host collect their answers as "ok", "fail" or "dropped" in a list that fills
 * while the host runs. Replies are queued beforehand, and a null stands for a lost connection.
 * Listen records just the events raised after it is called, so its place in a test matters.
 */
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Inbox;
using R3;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class RequestTests : IDisposable
{
    /// <summary>
    /// Result 1 makes this a success; the error code does not decide it, as result 1 with code 4
    /// also ends in ok.
    /// </summary>
    private const string Granted = """{"result": 1, "errorCode": 99}""";

    private readonly ClientHost _client = new();

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_request_is_a_signed_form_with_its_parameters_in_order()
    {
        // The session is part of the signed text, so it has to be set before the calls are made.
        _client.Get<CoreServerSettings>().Session = "s1";
        _client.Server.Replies.Enqueue(Granted);
        _client.Server.Replies.Enqueue(Granted);

        var claim = new CallInBoxClaim { MessageId = "first" };
        // Setting a parameter twice replaces its value: the form holds message_id once, with "m".
        claim.MessageId = "m";
        _client.Call(claim);
        _client.Call(new CallProgressSet { Chapter = "intro", CurrentLevel = 3 });
        _client.Host.Run(0.2);

        Assert.Equal(["/index.php/InBox/Claim", "/index.php/Progress/Set"], _client.Server.Paths);
        // The tail shared by both forms. In front of it stand the call's own parameters in the
        // order they were set, then the session.
        const string Common = "\"version\":0.5,\"protocol_version\":2,\"os\":\"ANDROID\",\"time_zone_diff\":0}";
        Assert.Equal("{\"session\":\"s1\",\"message_id\":\"m\"," + Common, _client.Server.Posts[0].Data);
        Assert.Equal("{\"chapter\":\"intro\",\"current_level\":3,\"session\":\"s1\"," + Common, _client.Server.Posts[1].Data);
        // The signature has to cover the posted text exactly, so a change in field order or
        // spacing after signing would break it.
        Assert.All(_client.Server.Posts, post => Assert.Equal(_client.Get<CallSecuritySigner>().Sign(post.Data), post.Signature));
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void A_reply_is_merged_into_the_live_records_before_anybody_hears_of_it()
    {
        var player = _client.Get<UserModel>();
        player.Resources = new() { ["gems"] = new(3), ["gold"] = new(7) };
        var heard = new List<int>();
        // Subscribing gives the present 3 at once. The 5 arrives only if the merge writes into
        // this same object; a new one in its place would leave the subscriber behind.
        using var hearing = player.Resources["gems"].Subscribe(heard.Add);
        // The level is negated so that the event can be told from the gem amounts in the shared
        // list: -4 after 5 proves that the merge came first.
        _client.Get<MessageBus>().Subscribe<OnCallBaseOk>(ok => heard.Add(-((CallCheckLink)ok.CallObject).PlayerLevel));
        _client.Server.Replies.Enqueue("""
            {"result": 1, "playerLevel": 4, "command": "x", "leftTries": 99, "callParameters": {"a": 1},
             "player": {"nick": "Ann", "device": null, "resources": {"gems": 5}}}
            """);

        var outcomes = _client.Call(new CallCheckLink { Id = "id" });
        _client.Host.Run(0.1);

        Assert.Equal([3, 5, -4], heard);
        // A null text in the reply becomes an empty one, and gold, which the reply does not
        // mention, keeps its 7.
        Assert.Equal(("Ann", "", 7), (player.Nick.Value, player.Device, player.Resources["gold"].Value));
        Assert.Equal(["ok"], outcomes);
    }

    /// <summary>
    /// Event and answer are separate matters: code 300 raises Success yet fails the sender, and 101
    /// raises ServerError but drops the call. A value of the wrong type and cut-off JSON both count
    /// as client errors with -1. A page is known by the spelling of its tag, so &lt;HTML&gt; is a
    /// proxy error while &lt;Html&gt; ends like an empty reply, with 4.
    /// </summary>
    [Theory]
    [InlineData("""{"result": 1, "errorCode": 4}""", 1, 4, "Success", "ok")]
    [InlineData("""{"result": 2, "errorCode": 300}""", 2, 300, "Success", "fail")]
    [InlineData("""{"result": 2, "errorCode": 201}""", 2, 201, "ServerError", "fail")]
    [InlineData("{}", 0, -1, "ServerError", "fail")]
    [InlineData("""{"result": 2, "errorCode": 101}""", 2, 101, "ServerError", "dropped")]
    [InlineData("""{"result": 1, "playerLevel": "high"}""", 0, -1, "ClientError", "fail")]
    [InlineData("""{"result": 1, "pla""", 0, -1, "ClientError", "fail")]
    [InlineData("<HTML>sorry</HTML>", 0, 7, "ProxyError", "fail")]
    [InlineData("<Html>sorry</Html>", 0, 4, "ServerError", "fail")]
    [InlineData("", 0, 4, "ServerError", "fail")]
    public void Every_reply_ends_in_a_result_an_event_and_an_answer(string reply, int result, int code, string happening, string outcome)
    {
        var happenings = Listen();
        _client.Server.Replies.Enqueue(reply);
        var call = new CallCheckLink();

        var outcomes = _client.Call(call);
        _client.Host.Run(0.1);

        Assert.Equal((result, code), (call.Result, call.ErrorCode));
        Assert.Equal(["Started", happening], happenings);
        Assert.Equal(outcome, string.Join(' ', outcomes));
    }

    [Fact]
    public void A_lost_connection_is_tried_three_times_behind_those_who_wait()
    {
        var happenings = Listen();
        // The replies in turn: the refresh is lost, the echo is granted, the refresh is lost twice
        // more, and the last echo is granted.
        foreach (var reply in new[] { null, Granted, null, null, Granted })
        {
            _client.Server.Replies.Enqueue(reply);
        }

        var first = _client.Call(new CallInBoxRefresh());
        var second = _client.Call(new CallEcho());
        _client.Host.Run(0.2);
        var third = _client.Call(new CallEcho());
        _client.Host.Run(0.2);

        Assert.Equal(["InBox/Refresh", "echo", "InBox/Refresh", "InBox/Refresh", "echo"], _client.Server.Paths.Select(path => path["/index.php/".Length..]));
        // A lost try raises Started again but no error until the third, so the refresh accounts
        // for three Started and one ServerError. The waiting echo gets its turn after the first
        // loss.
        Assert.Equal(["Started", "Started", "Success", "Started", "Started", "ServerError", "Started", "Success"], happenings);
        Assert.Equal("fail ok ok", string.Join(' ', first.Concat(second).Concat(third)));
    }

    [Fact]
    public void A_silent_server_holds_nobody_up_for_ever()
    {
        _client.Server.IsSilent = true;
        var outcomes = _client.Call(new CallEcho());

        // The whole wait has to end between 89 and 91 seconds, with a single answer.
        _client.Host.Run(89);
        Assert.Empty(outcomes);
        _client.Host.Run(2);
        Assert.Equal(["fail"], outcomes);
    }

    [Fact]
    public void A_stop_drops_what_was_asked_and_the_next_request_is_sent()
    {
        _client.Server.IsSilent = true;
        // Both calls are made here, but Concat reads their lists only when it is enumerated, so it
        // sees the answers that come later.
        var outcomes = _client.Call(new CallEcho()).Concat(_client.Call(new CallEcho()));
        _client.Host.Run(0.1);
        // Listening starts after the silent request was sent, so its Started is not counted.
        var happenings = Listen();

        _client.Get<WebCallJsonEngine>().Stop();
        _client.Server.IsSilent = false;
        _client.Server.Replies.Enqueue(Granted);
        var next = _client.Call(new CallEcho());
        // Running past the limit of about 90 seconds would bring out a leftover timeout of the
        // stopped request as an extra event.
        _client.Host.Run(100);

        Assert.Equal(["dropped", "dropped"], outcomes);
        Assert.Equal(["Started", "Success"], happenings);
        Assert.Equal(["ok"], next);
    }

    [Fact]
    public void Whoever_hears_of_an_answer_may_stop_the_engine_and_requests_still_go_one_by_one()
    {
        // The stop happens inside the engine's own announcement of the answer, while it is still
        // busy with that request.
        _client.Get<MessageBus>().Subscribe<OnCallBaseOk>(_ => _client.Get<WebCallJsonEngine>().Stop());
        _client.Server.Replies.Enqueue(Granted);
        _client.Call(new CallEcho());
        _client.Host.Run(0.1);

        _client.Server.IsSilent = true;
        _client.Call(new CallEcho());
        _client.Call(new CallEcho());
        _client.Host.Run(1);

        // One path is the granted echo, the other the first silent one. A third would mean that
        // the stop had let two requests run side by side.
        Assert.Equal(2, _client.Server.Paths.Count);
    }

    [Fact]
    public void A_wait_ends_with_its_owner_and_the_request_is_done_all_the_same()
    {
        // The routine owns the wait, not the request: stopping it cancels the task at once, before
        // the host has run, while the queued call is still sent and its reply merged.
        var owner = new Routine(_client.Host.Scenes.Active!);
        _client.Server.Replies.Enqueue("""{"result": 1, "player": {"nick": "Ann"}}""");

        var wait = _client.Get<WebCallJsonEngine>().Send(new CallUpdateNick { Nick = "Ann" }, owner);
        owner.Stop();
        Assert.True(wait.IsCanceled);
        _client.Host.Run(0.1);

        Assert.Equal("Ann", _client.Get<UserModel>().Nick.Value);
        Assert.Empty(_client.Errors);
    }

    [Fact]
    public void A_sender_that_fails_at_the_answer_is_logged_and_does_not_hold_up_the_next()
    {
        var happenings = Listen();
        _client.Server.Replies.Enqueue(Granted);
        _client.Server.Replies.Enqueue(Granted);

        // Fail runs up to its await at once, so its request is queued ahead of the next one.
        // Forget leaves nobody to catch the exception, which therefore has to show up in the log.
        Fail().Forget();
        var next = _client.Call(new CallEcho());
        _client.Host.Run(0.2);

        Assert.Equal(["Started", "Success", "Started", "Success"], happenings);
        Assert.Equal(["ok"], next);
        Assert.Contains("no use for it", Assert.Single(_client.Errors), StringComparison.Ordinal);

        async Task Fail()
        {
            await _client.Get<WebCallJsonEngine>().Send(new CallEcho(), _client.Host.Scenes.Active!);
            throw new InvalidOperationException("no use for it");
        }
    }

    [Fact]
    public void A_salt_that_cannot_be_read_fails_the_request_and_only_that()
    {
        // The salt is encrypted with one phrase and stored with another, so it cannot be decrypted
        // when the request is to be signed.
        _client.Get<CoreServerSettings>().SetSalt(StringCipher.Encrypt("salt", "phrase"), "another");

        var outcomes = _client.Call(new CallEcho());
        _client.Host.Run(0.1);
        // A readable salt is enough for the next call to succeed; the engine needs no restart
        // after the failure.
        _client.Get<CoreServerSettings>().SetSalt("", "");
        _client.Server.Replies.Enqueue(Granted);
        var next = _client.Call(new CallEcho());
        _client.Host.Run(0.1);

        Assert.Equal(["fail"], outcomes);
        Assert.Equal(["ok"], next);
    }

    /// <summary>
    /// Gives back the live list that the subscriptions go on filling, so callers can take it before
    /// the requests are made and compare it afterwards.
    /// </summary>
    private List<string> Listen()
    {
        var happenings = new List<string>();
        var bus = _client.Get<MessageBus>();
        bus.Subscribe<CallStartedEvent>(_ => happenings.Add("Started"));
        bus.Subscribe<CallSuccessEvent>(_ => happenings.Add("Success"));
        bus.Subscribe<CallServerErrorEvent>(_ => happenings.Add("ServerError"));
        bus.Subscribe<CallClientErrorEvent>(_ => happenings.Add("ClientError"));
        bus.Subscribe<CallProxyErrorEvent>(_ => happenings.Add("ProxyError"));
        return happenings;
    }
}

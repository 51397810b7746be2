/*
 * Checks what a request leaves behind in analytics, in the log and in the debug entry. The tests
 * queue replies, make calls and run the host, then read the recorded events through Designs and
 * Errors. LogLines has to exist before the calls, so that it can collect what they write. The last
 * test needs no request: it sets a reply on an entry and reads the codes found in it.
 */
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Metagame.Inbox;
using Gatehouse.Framework.Monetisation.Store;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class ReportTests : IDisposable
{
    private readonly ClientHost _client = new();

    /// <summary>
    /// Flattens an event to "Name: a/b/c". The query runs anew at each reading, so it has to be
    /// read after the host has run.
    /// </summary>
    private IEnumerable<string> Designs =>
        _client.Analytics.Events.OfType<DesignEvent>().Select(happening => $"{happening.Name}: {string.Join('/', happening.Categories!)}");

    private IEnumerable<string> Errors => _client.Analytics.Events.OfType<ErrorEvent>().Select(error => error.Name);

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// A null design stands for an end that raises no second design event: 1902 is reported as an
    /// error alone, while 999 also appears as Unknown. Cut-off JSON and a page are reported with
    /// RESULT 2 although neither reply holds a readable result.
    /// </summary>
    [Theory]
    [InlineData("""{"result": 1}""", "INBOX_REFRESH: Server/Calls/Success", "")]
    [InlineData("""{"result": 2, "errorCode": 1902}""", null, "RESULT 2 ON CALL /InBox/Refresh")]
    [InlineData("""{"result": 2, "errorCode": 999}""", "Unknown: Server/Calls/Server Failure/INBOX_REFRESH", "RESULT 2 ON CALL /InBox/Refresh ASSERTION_FAILED")]
    [InlineData("""{"result": 1""", "INBOX_REFRESH: Server/Calls/Client Critical Failure", "RESULT 2 ON CALL /InBox/Refresh CLIENT_ERROR_/InBox/Refresh")]
    [InlineData("<html>", "PROXY_ERROR: Server/Calls/Proxy Error/INBOX_REFRESH", "RESULT 2 ON CALL /InBox/Refresh ASSERTION_FAILED")]
    public void Every_request_is_reported_with_its_end(string reply, string? design, string errors)
    {
        _client.Server.Replies.Enqueue(reply);

        _client.Call(new CallInBoxRefresh());
        _client.Host.Run(0.1);

        // OfType drops the null, which leaves Started as the sole expected event.
        Assert.Equal(new[] { "INBOX_REFRESH: Server/Calls/Started", design }.OfType<string>(), Designs);
        Assert.Equal(errors, string.Join(' ', Errors));
        // Sent holds the request's JSON, which has to open with the version and show no session in
        // front of it.
        Assert.StartsWith("{\"version\":", _client.Analytics.Events.OfType<DesignEvent>().First().Parameters!["Sent"], StringComparison.Ordinal);
    }

    [Fact]
    public void Nothing_secret_is_reported_or_logged()
    {
        using var log = new LogLines();
        // Values that must stay hidden contain "hush", so one search finds any leak. hush7 returns
        // inside the character's id, where hiding the id_user field alone would miss it.
        _client.Server.Replies.Enqueue("""{"result": 2, "errorCode": 803, "session": "hush1", "player": {"id_user": "hush7", "links": [{"email": "hush2", "elo": 5}]}, "characters": {"MAIN_PLAYER": {"id": "MAIN_PLAYER-hush7"}}}""");
        // The notice in front keeps this reply from being plain JSON, yet its session has to be
        // hidden as well.
        _client.Server.Replies.Enqueue("""Notice: no such index. {"result": 1, "session": "hush6"}""");

        _client.Call(new CallInApp { InApp = "pack", Receipt = "hush3", Key = "hush4", Idfa = "hush5" });
        _client.Call(new CallEcho());
        _client.Call(new CallUpdateLink { Id = "hush8", IdUser = "hush9", SocialNetwork = "desktop" });
        _client.Host.Run(0.2);

        var told = string.Join('\n', log.Concat(_client.Analytics.Events.OfType<ErrorEvent>().Select(error => error.Message))
            .Concat(_client.Analytics.Events.OfType<DesignEvent>().SelectMany(happening => happening.Parameters!.Values)));
        // These two harmless values must survive; otherwise an empty log, or one with everything
        // blanked out, would pass.
        Assert.Contains("pack", told);
        Assert.Contains("\"elo\":5", told);
        Assert.DoesNotContain("hush", told);
    }

    [Fact]
    public void No_reply_fills_the_log_or_moves_its_readers_cursor()
    {
        using var log = new LogLines();
        _client.Server.Replies.Enqueue($$"""{"result": 1, "message": "{{new string('a', 1_000_000)}}"}""");
        // Escape with a bracket and U+009B both open a terminal command, and 2J clears the screen.
        // The word after them has to remain readable.
        _client.Server.Replies.Enqueue("\u001b[2J\u009b2J sorry");

        _client.Call(new CallEcho());
        _client.Call(new CallEcho());
        _client.Host.Run(0.2);

        Assert.Contains(log, line => line.Contains("sorry", StringComparison.Ordinal));
        // The limit cuts the reply of a million letters to under 5000, and the ban on control
        // characters also covers line breaks, so a reply cannot forge further lines.
        Assert.All(log, line => Assert.True(line.Length < 5000 && !line.Any(char.IsControl), line));
    }

    /// <summary>
    /// A code written as text still counts, so "12" gives 12. A code that is absent or unreadable
    /// becomes -99, separately for result and error.
    /// </summary>
    [Theory]
    [InlineData("""{"result": 2, "errorCode": "12"}""", 2, 12)]
    [InlineData("""{"errorCode": 5}""", -99, 5)]
    [InlineData("""{"result": "bad"}""", -99, -99)]
    [InlineData("no json", -99, -99)]
    public void A_shown_reply_tells_its_codes(string response, int result, int error)
    {
        var entry = new ServerCallDebugEntry { Response = response };

        Assert.Equal((response, result, error), (entry.Response, entry.ResultCode, entry.ErrorCode));
    }
}

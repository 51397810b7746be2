/*
 * Checks the remote side of saving against a scripted server: which request goes out and which
 * callback gets the answer. Most calls go through Answer, which queues a reply, starts the request
 * and runs the host so that the callback can fire. Success and failure write to the same _heard
 * list, so its order shows which one ran.
 */
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Saves;
using Gatehouse.Framework.Tests.Backend;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class SaveCoreTests : IDisposable
{
    private readonly ClientHost _client = new();
    private readonly List<string?> _heard = [];

    public void Dispose() => _client.Dispose();

    [Fact]
    public void The_server_keeps_and_returns_copies_or_says_why_not()
    {
        var remote = _client.Get<ISaveRemoteService>();
        Answer("""{"result": 1, "errorCode": 99}""", () => remote.Save("SAVE", "the text", () => _heard.Add("saved"), _heard.Add));
        Answer("""{"result": 2, "errorCode": 5}""", () => remote.Save("SAVE", "the text", () => _heard.Add("saved"), _heard.Add));
        Answer("""{"result": 1, "errorCode": 99, "body": "the text"}""", () => remote.LoadServerCall("SAVE", _heard.Add, _heard.Add));
        // A success without a body means that the server has no copy; it arrives as null through
        // the success callback, not as an error.
        Answer("""{"result": 1, "errorCode": 99}""", () => remote.LoadServerCall("SAVE", _heard.Add, _heard.Add));
        Answer("""{"result": 2, "errorCode": 5}""", () => remote.LoadServerCall("SAVE", _heard.Add, _heard.Add));

        Assert.Equal(["saved", "#Save# SAVE CALL ERROR CODE: 5", "the text", null, "#Save# LOAD CALL ERROR CODE: 5"], _heard);
        var sent = JObject.Parse(_client.Server.Posts[0].Data);
        // data_time must travel as quoted text, not as a number.
        Assert.Equal(("SAVE", "the text", JTokenType.String), ((string?)sent["data_name"], (string?)sent["body"], sent["data_time"]!.Type));
    }

    [Fact]
    public void A_static_copy_lies_in_folders_named_by_the_player()
    {
        var remote = _client.Get<ISaveRemoteService>();
        // Without a player's id no path can be built, so the error comes at once, with no reply
        // queued and no run of the host.
        remote.LoadWebRequest("SAVE", _heard.Add, _heard.Add);
        Assert.Equal(["\"\" is no player's id"], _heard);

        _client.Get<UserModel>().IdUser = "indexabcd9";
        Answer("a copy", () => remote.LoadWebRequest("SAVE", _heard.Add, _heard.Add));
        Assert.Equal("a copy", _heard[^1]);
        // The characters after "index" give folders that grow by one: a, ab, abc, abcd, and then
        // the full id. The pattern accepts the folder with or without "test_".
        Assert.Matches("^/content/index/(test_)?user_data/a/ab/abc/abcd/indexabcd9/SAVE$", _client.Server.Paths[^1]);
    }

    [Fact]
    public void The_adapter_knows_the_encoders()
    {
        Assert.IsType<AESDataEncoder>(SaveCoreAdapter.GetEncoder(SaveEncodeType.AESEncryption, "secret"));
        // The cast makes a value by number, and the adapter answers with the plain encoder instead
        // of throwing.
        Assert.IsType<PlainDataEncoder>(SaveCoreAdapter.GetEncoder((SaveEncodeType)7, "secret"));
        Assert.NotNull(_client.Get<SaveCoreAdapter>().GetSaveController(SaveEncodeType.PLAIN, 120, ""));
    }

    private void Answer(string reply, Action ask)
    {
        // The reply must be queued before the request starts, and the host must run afterwards for
        // the answer to be delivered.
        _client.Server.Replies.Enqueue(reply);
        ask();
        _client.Host.Run(0.2);
    }
}

/*
 * Checks how SaveController keeps a save on disk and sends copies to the server, how
 * SaveRemoteServiceCore fetches copies back, and how AESDataEncoder turns a text into a file and
 * back. The controller is built by hand, but its services come from the ClientHost, so a test
 * steers it through the server's time and a queue of prepared replies. The helpers Save and Answer
 * queue a reply, make the call and then run the host for a moment so that the call can finish.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Saves;
using Gatehouse.Framework.Tests.Backend;
using Gatehouse.KilledWriter;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Saves;

public sealed class SaveControllerTests : IDisposable
{
    /// <summary>
    /// Compared with the server's time as Save sets it. A copy goes out when more than this has
    /// passed since the last one granted: at 1000 + 120 it doesn't, at 1001 + 120 it does.
    /// </summary>
    private const int Delay = 120;
    private const string Granted = """{"result": 1, "errorCode": 99}""";
    private const string Refused = """{"result": 2, "errorCode": 5}""";

    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly ClientHost _client = new();
    private readonly SaveRemoteServiceCore _remote;
    private readonly SaveController _saves;

    public SaveControllerTests()
    {
        _remote = _client.Get<SaveRemoteServiceCore>();
        _saves = new SaveController(new PlainDataEncoder(), _remote, _client.Get<ServerTimeController>(), Delay, _client.Get<Preferences>());
    }

    private string SaveFile => Path.Combine(_folder.Root, "Save/save.bytes");

    /// <summary>
    /// The query runs anew whenever it is read, so it includes the posts made since the last look.
    /// </summary>
    private IEnumerable<string?> Copies => _client.Server.Posts.Select(post => (string?)JObject.Parse(post.Data)["body"]);

    public void Dispose()
    {
        _client.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void The_file_is_written_each_time_and_the_copy_sent_when_its_delay_has_passed()
    {
        Save("a long text", 1000);
        // Shorter than the text before it, so a tail left over from the longer file would show in
        // Load.
        Save("ä text", 1000 + Delay);
        Assert.Equal("ä text", Load());
        Assert.Equal(["a long text"], Copies);

        // A refused copy doesn't start the delay: "c" is sent at the same time as "b". That one is
        // granted, so "d" stays on disk, and "e" goes out because it is forced.
        Save("b", 1001 + Delay, Refused);
        Save("c", 1001 + Delay);
        Save("d", 1001 + Delay);
        Save("e", 1001 + Delay, isForced: true);
        Assert.Equal(["a long text", "b", "c", "e"], Copies);

        // The clock was in the future until now.
        Save("f", 1);
        Assert.Equal("f", Copies.Last());
        // An empty text is rejected with an exception even when forced, and the file still holds
        // "f" afterwards.
        Assert.Throws<ArgumentException>(() => Save("", 0, isForced: true));
        Assert.Equal("f", Load());
        Assert.Equal(["#Save# SAVE CALL ERROR CODE: 5"], _client.Errors);

        // The save before the last is kept as well. With "f" deleted, "e" is loaded in its place,
        // and the loss is logged.
        File.Delete(SaveFile);
        Assert.Equal("e", Load());
        Assert.EndsWith("it is missing. The one before takes its place", _client.Errors[^1], StringComparison.Ordinal);
    }

    [Fact]
    public void What_cant_be_written_or_read_is_told()
    {
        Assert.Null(Load());
        Assert.Empty(_client.Errors);

        // A folder in the place of the file makes the write fail. The error is logged, not thrown.
        Directory.CreateDirectory(SaveFile);
        Save("a", 0);
        Assert.StartsWith("#Save# Exception thrown while trying to save. Exception Message: ", Assert.Single(_client.Errors), StringComparison.Ordinal);

        Assert.Null(Load());
        Save("b", 0);
        // This write would throw if the folder were still there, so Load or the second save has
        // cleared the path. There is no usable earlier save to fall back on, so Load gives null
        // and moves the unreadable bytes unchanged to ".broken".
        File.WriteAllBytes(SaveFile, [0x22, 0xFF, 0x22]);
        Assert.Null(Load());
        Assert.Equal([0x22, 0xFF, 0x22], File.ReadAllBytes(SaveFile + ".broken"));
        Assert.False(File.Exists(SaveFile));
    }

    [Fact]
    public void No_damage_to_the_file_is_met_in_silence_or_costs_more_than_the_last_save()
    {
        const string Whole = """{"time":5,"prisons":{"PRISON_00":{"money":1200.5,"zones":["P00_CELL_01","P00_CELL_02"]}}}""";
        // The fixed seed repeats the same 500 damages in each run, so a failure can be reproduced.
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            _saves.Save("the one before", SaveFile, "SAVE", forceRemoteSave: false);
            _saves.Save(Whole, SaveFile, "SAVE", forceRemoteSave: false);
            Damage.Do(SaveFile, random);
            // Counted after both saves, so that only what Load logs is compared: one error if it
            // fell back to the earlier save, none otherwise.
            var reported = _client.Errors.Count;

            var isBefore = Load() == "the one before";
            Assert.Equal(isBefore ? 1 : 0, _client.Errors.Count - reported);
            Assert.True(File.Exists(SaveFile));
        }
    }

    [Fact]
    public void The_server_returns_copies_or_none()
    {
        Assert.Equal("the text", Load("""{"result": 1, "errorCode": 99, "body": "the text"}"""));
        // A granted reply without a body means there is no copy, which gives null and no error. A
        // refusal gives null too, but is logged with its code.
        Assert.Null(Load(Granted));
        Assert.Null(Load(Refused));
        Assert.Equal(["#Save# LOAD CALL ERROR CODE: 5"], _client.Errors);

        string? Load(string reply) => Answer(reply, () => _remote.LoadServerCall("SAVE", _client.Host.Scenes.Active!));
    }

    [Fact]
    public void A_static_copy_lies_in_folders_named_by_the_player()
    {
        // Without a player's id no request is made: the single path found below belongs to the
        // second call.
        Assert.Null(Load());
        _client.Get<UserModel>().IdUser = "indexabcd9";
        Assert.Equal("a copy", Load());
        // The first five letters of the id name one folder, and the rest, "abcd9", gives four more
        // by its first one to four letters.
        Assert.Matches("^/content/index/(test_)?user_data/a/ab/abc/abcd/indexabcd9/SAVE$", Assert.Single(_client.Server.Paths));

        string? Load() => Answer("a copy", () => _remote.LoadWebRequest("SAVE", _client.Host.Scenes.Active!));
    }

    [Fact]
    public void An_encrypted_save_opens_with_its_own_password_only()
    {
        var encoder = new AESDataEncoder("secret");
        var file = encoder.EncodeData("the prison's ä text");

        Assert.Equal(file, new AESDataEncoder("secret").EncodeData("the prison's ä text"));
        Assert.Equal("the prison's ä text", encoder.DecodeData(file));
        Assert.ThrowsAny<Exception>(() => new AESDataEncoder("guess").DecodeData(file));
        // A file cut short at its end must throw instead of giving back part of the text.
        Assert.ThrowsAny<Exception>(() => encoder.DecodeData(file[..^1]));
    }

    private string? Load() => _saves.LoadLocal(SaveFile, text => text);

    private void Save(string content, int time, string reply = Granted, bool isForced = false)
    {
        _client.Get<ServerTimeController>().ServerReferenceTime = time;
        // A save that sends nothing leaves its reply in the queue. Without clearing, "b" would get
        // the one left by "ä text" and count as granted.
        _client.Server.Replies.Clear();
        _client.Server.Replies.Enqueue(reply);
        _saves.Save(content, SaveFile, "SAVE", isForced);
        _client.Host.Run(0.1);
    }

    private string? Answer(string reply, Func<Task<string?>> ask)
    {
        _client.Server.Replies.Enqueue(reply);
        var answer = ask();
        _client.Host.Run(0.1);
        // Result would block this thread, which also has to run the host, so an unfinished answer
        // must fail here and not hang.
        Assert.True(answer.IsCompleted);
        return answer.Result;
    }
}

/*
 * Checks that saves reach the disk, that copies go to the server at the right times, and that
 * damaged files are reported and put aside. A real SaveController works in a temporary folder,
 * while one Server object plays its remote service, its clock and its listener. Whatever the
 * controller reports is added to Server.Heard, so that list shows the order of events. Tests set
 * Now and Refuses before saving, then read Heard, the files and the logged errors.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Data.Saves;
using Gatehouse.KilledWriter;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Gatehouse.Framework.Tests.Data;

public sealed class SaveControllerTests : IDisposable
{
    private const int Delay = 120;

    private readonly PlayerFolder _folder = new(Directory.CreateTempSubdirectory("gatehouse-test-").FullName);
    private readonly Preferences _preferences;
    private readonly LogLines _errors = new(LogLevel.Error);
    private readonly Server _server = new();
    private readonly SaveController _saves;

    public SaveControllerTests()
    {
        // The server is passed three times because it fills three roles; sharing one object puts
        // local and remote events into a single ordered list.
        _preferences = new Preferences(_folder, new ApplicationLife());
        _saves = new SaveController(new PlainDataEncoder(), _server, _server, _server, Delay, _preferences);
    }

    private string SaveFile => Path.Combine(_folder.Root, "Save/save.bytes");

    public void Dispose()
    {
        _errors.Dispose();
        // The preferences were given this folder, so they are disposed before it is deleted.
        _preferences.Dispose();
        Directory.Delete(_folder.Root, recursive: true);
    }

    [Fact]
    public void The_file_is_written_each_time_and_the_copy_sent_when_its_delay_has_passed()
    {
        _server.Now = 1000;
        Save("a long text");
        // Exactly the delay is not enough: at 1120 the gap is 120 and nothing is sent; one second
        // later, at 1121, it is. The second text is shorter than the first, so leftovers of the
        // old file would show up on loading, and "ä" takes two bytes in UTF-8.
        _server.Now += Delay;
        Save("ä text");
        Assert.Equal(["saved", "sent a long text", "saved"], _server.Heard);
        _saves.LoadLocal(SaveFile);
        Assert.Equal("loaded ä text", _server.Heard[^1]);

        _server.Heard.Clear();
        _server.Now++;
        // A refused copy doesn't restart the delay, so "c" is sent at the same moment. That
        // success does restart it: "d" stays local, and "e" goes out because it is forced.
        _server.Refuses = true;
        Save("b");
        _server.Refuses = false;
        Save("c");
        Save("d");
        _saves.Save("e", SaveFile, "SAVE", forceRemoteSave: true);
        Assert.Equal(["saved", "refused b", "saved", "sent c", "saved", "saved", "sent e"], _server.Heard);
    }

    [Fact]
    public void What_cant_be_written_or_read_is_reported()
    {
        _saves.LoadLocal(SaveFile);
        Assert.StartsWith("not loaded #Save# Exception thrown while trying to load. Exception Message: ", _server.Heard[^1]);

        // A folder where the file belongs makes the write fail.
        Directory.CreateDirectory(SaveFile);
        Save("a");
        Assert.StartsWith("not saved #Save# Exception thrown while trying to save. Exception Message: ", _server.Heard[^1]);

        // Loading must take the folder out of the way, or writing the bytes below would throw.
        _saves.LoadLocal(SaveFile);
        Save("b");
        // 0xFF can't occur in UTF-8, so decoding has to fail. The bytes are kept unchanged beside
        // the save, and the path is free for the next one.
        File.WriteAllBytes(SaveFile, [0x22, 0xFF, 0x22]);
        _saves.LoadLocal(SaveFile);
        Assert.StartsWith("not loaded", _server.Heard[^1]);
        Assert.Equal([0x22, 0xFF, 0x22], File.ReadAllBytes(SaveFile + ".broken"));
        Assert.False(File.Exists(SaveFile));
    }

    [Fact]
    public void No_damage_to_the_file_is_met_in_silence_or_keeps_the_next_save_from_being_written()
    {
        const string Whole = """{"time":5,"prisons":{"PRISON_00":{"money":1200.5,"zones":["P00_CELL_01","P00_CELL_02"]}}}""";
        // The fixed seed makes a failing round repeatable.
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            Save(Whole);
            Damage.Do(SaveFile, random);
            // Clearing here limits the count below to the errors of this round's load.
            _errors.Clear();

            _saves.LoadLocal(SaveFile);
            // The plain encoder can't tell broken JSON from any other text, so the caller has to
            // check what was loaded and reject it. The slice drops the seven characters of "loaded
            // ".
            if (_server.Heard[^1].StartsWith("loaded ", StringComparison.Ordinal) && !IsJson(_server.Heard[^1][7..]))
            {
                _saves.RejectLocal(SaveFile, "it is no JSON");
            }

            // Two outcomes are allowed: the file is there and was loaded, or it is gone, the last
            // event is no load, and exactly one error names the broken copy.
            Assert.Equal(File.Exists(SaveFile), _server.Heard[^1].StartsWith("loaded ", StringComparison.Ordinal));
            Assert.Equal(File.Exists(SaveFile) ? 0 : 1, _errors.Count(line => line.Contains("save.bytes.broken", StringComparison.Ordinal)));
        }

        Save(Whole);
        _saves.LoadLocal(SaveFile);
        Assert.Equal($"loaded {Whole}", _server.Heard[^1]);
    }

    [Fact]
    public void An_encrypted_save_opens_with_its_own_password_only()
    {
        var encoder = new AESDataEncoder("secret");
        var file = encoder.EncodeData("the prison's ä text");

        // The result depends on the password and the text alone, so a second encoder gives the
        // same output. A wrong password or a missing last piece must throw and not return garbled
        // text.
        Assert.Equal(file, new AESDataEncoder("secret").EncodeData("the prison's ä text"));
        Assert.Equal("the prison's ä text", encoder.DecodeData(file));
        Assert.ThrowsAny<Exception>(() => new AESDataEncoder("guess").DecodeData(file));
        Assert.ThrowsAny<Exception>(() => encoder.DecodeData(file[..^1]));
    }

    private static bool IsJson(string text)
    {
        try
        {
            // Parsing as JObject accepts an object at the top and nothing else; an array or a bare
            // number counts as no JSON here.
            JObject.Parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    private void Save(string content) => _saves.Save(content, SaveFile, "SAVE", forceRemoteSave: false);

    private sealed class Server : ISaveRemoteService, ISaveTimeReader, ISaveEventListener
    {
        public int Now { get; set; }

        public bool Refuses { get; set; }

        public List<string> Heard { get; } = [];

        public int GetCurrentTimestamp() => Now;

        public void Save(string dataName, string contentToSave, Action onSaved, Action<string> onError)
        {
            if (Refuses)
            {
                onError(contentToSave);
                return;
            }

            // The callback adds a plain "sent" through OnRemoteSaveSuccess before it returns, and
            // the next line replaces that entry with one that shows the content.
            onSaved();
            Heard[^1] = $"sent {contentToSave}";
        }

        public void LoadServerCall(string dataName, Action<string?> onLoaded, Action<string> onError) => onLoaded(null);

        public void LoadWebRequest(string dataName, Action<string> onLoaded, Action<string> onError) => onError(dataName);

        public void OnLocalSaveSuccess() => Heard.Add("saved");

        public void OnLocalLoadSuccess(string dataLoaded) => Heard.Add($"loaded {dataLoaded}");

        public void OnLocalSaveError(string error) => Heard.Add($"not saved {error}");

        public void OnLocalLoadError(string error) => Heard.Add($"not loaded {error}");

        public void OnRemoteSaveSuccess() => Heard.Add("sent");

        public void OnRemoteLoadSuccess(string? dataLoaded) => Heard.Add("copy");

        public void OnRemoteSaveError(string error) => Heard.Add($"refused {error}");

        public void OnRemoteLoadError(string error) => Heard.Add("no copy");

        public void OnS3LoadSuccess(string dataLoaded) => Heard.Add("static copy");

        public void OnS3LoadError(string error) => Heard.Add("no static copy");
    }
}

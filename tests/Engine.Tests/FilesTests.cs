using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.KilledWriter;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class FilesTests : IDisposable
{
    private readonly PlayerFolder _folder = new(Directory.CreateTempSubdirectory("gatehouse-test-").FullName);
    private readonly LogLines _errors = new(LogLevel.Error);

    private string PreferencesFile => Path.Combine(_folder.Root, "preferences.json");

    public void Dispose()
    {
        _errors.Dispose();
        Directory.Delete(_folder.Root, recursive: true);
    }

    [Fact]
    public void Preferences_come_back_as_they_were_set()
    {
        var longText = new string('ä', 2_000_000);
        using (var first = Open())
        {
            first.Set("steps", 7);
            first.Set("volume", 0.1f);
            first.Set("date", "2026-01-01T00:00:00Z");
            first.Set("data", longText);
            first.Set("on", true);
            first.Set("gone", 1);
            first.Delete("gone");
        }

        using var second = Open();
        Assert.Equal((7, 0.1f, "2026-01-01T00:00:00Z", true), (second.GetInt("steps"), second.GetFloat("volume"), second.GetText("date"), second.GetFlag("on")));
        Assert.Equal(longText, second.GetText("data"));
        Assert.Equal((5, 1f, "-"), (second.GetInt("gone", 5), second.GetFloat("none", 1), second.GetText("steps", "-")));
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_change_reaches_the_disk_by_itself()
    {
        using var preferences = Open();
        preferences.Set("steps", 7);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(PreferencesFile), 5000));
    }

    [Fact]
    public void Damaged_preferences_are_kept_aside_with_a_line_in_the_log()
    {
        using (var preferences = Open())
        {
            preferences.Set("steps", 7);
            preferences.Set("name", "Gatehouse");
        }

        var whole = File.ReadAllBytes(PreferencesFile);
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            var damaged = whole[..(i % 2 == 0 ? random.Next(whole.Length - 1) : whole.Length)];
            if (i % 2 == 1)
            {
                damaged[random.Next(damaged.Length)] ^= (byte)(1 << random.Next(8));
            }

            File.WriteAllBytes(PreferencesFile, damaged);
            _errors.Clear();
            using var preferences = Open();
            Assert.Equal(File.Exists(PreferencesFile) ? 0 : 1, _errors.Count);
            preferences.Set("steps", i);
        }

        File.Delete(PreferencesFile);
        Directory.CreateDirectory(Path.Combine(PreferencesFile, "inside"));
        _errors.Clear();
        Open().Dispose();
        Assert.Contains("preferences.json.broken", Assert.Single(_errors));
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file()
    {
        var file = _folder.PathOf("Save/save.bytes");
        WholeFile.Write(file, "old");
        Directory.CreateDirectory(file + ".new");
        Assert.Throws<IOException>(() => WholeFile.Write(file, "new"));
        Assert.Equal("old", File.ReadAllText(file));
    }

    [Fact]
    public void A_program_killed_while_it_saves_leaves_a_whole_state()
    {
        var random = new Random(1);
        Assert.All(Enumerable.Range(0, 10), _ => Assert.Null(Trial.Run(random)));
    }

    [Fact]
    public void The_log_file_stays_short_and_belongs_to_the_player_alone()
    {
        using (new LogFile(_folder, new Clock(), longest: 1000))
        {
            for (var i = 0; i < 100; i++)
            {
                Log.Info($"line {i}\nand more");
            }
        }

        var files = Directory.GetFiles(_folder.Root);
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, 1100));
        Assert.EndsWith("Info: line 99 | and more", File.ReadAllLines(Path.Combine(_folder.Root, "log.txt"))[^1]);
        if (!OperatingSystem.IsWindows())
        {
            var modes = files.Select(File.GetUnixFileMode);
            Assert.All(modes, mode => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, mode));
        }
    }

    [Fact]
    public void A_full_disk_is_told_and_stops_nothing()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a disk that is always full");
        File.CreateSymbolicLink(PreferencesFile + ".new", "/dev/full");
        File.CreateSymbolicLink(Path.Combine(_folder.Root, "log.txt"), "/dev/full");
        using (new LogFile(_folder, new Clock()))
        using (var preferences = Open())
        {
            preferences.Set("steps", 7);
            preferences.Save();
            Assert.Contains("The preferences can't be saved: No space left on device", Assert.Single(_errors));
            preferences.Save();
        }

        Assert.Equal(7, Open().GetInt("steps"));
    }

    private Preferences Open() => new(_folder, new ApplicationLife());
}

/*
 * Tries what is written to the player's folder, which are preferences, log and whole files, on a
 * real temporary folder that is deleted after each test. Open makes new Preferences on that
 * folder, so a test can write with one object, close it and see what the next one reads. Errors
 * logged on the way gather in a list that the tests count. Full disks, unreadable files and damage
 * are brought about with links, folders and changed bytes in the places where the code reads or
 * writes.
 */
using Gatehouse.Engine.Files;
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
        // Let go before the deletion, because Windows doesn't delete a file that is still held
        // open.
        _folder.Dispose();
        Directory.Delete(_folder.Root, recursive: true);
    }

    [Fact]
    public void Preferences_come_back_as_they_were_set()
    {
        // Long and outside ASCII, so a limit on length or a wrong encoding would show.
        var longText = new string('ä', 2_000_000);
        using (var first = Open())
        {
            first.Set("steps", 7);
            first.Set("volume", 0.1f);
            first.Set("date", "2026-01-01T00:00:00Z");
            first.Set("data", longText);
            first.Set("on", true);
            first.Set("gone", 1);
            first.Set("huge", 1);
            first.Delete("gone");
        }

        // Relies on how the file is written, with one space after the colon; otherwise nothing is
        // replaced and the check for int.MaxValue fails.
        File.WriteAllText(PreferencesFile, File.ReadAllText(PreferencesFile).Replace("\"huge\": 1", "\"huge\": 123456789012345678901234567890"));

        using var second = Open();
        Assert.Equal((7, 0.1f, "2026-01-01T00:00:00Z", true), (second.GetInt("steps"), second.GetFloat("volume"), second.GetText("date"), second.GetFlag("on")));
        Assert.Equal(int.MaxValue, second.GetInt("huge"));
        Assert.Equal(longText, second.GetText("data"));
        // The default comes back for a deleted name, for one never set, and for a number that is
        // asked for as text.
        Assert.Equal((5, 1f, "-"), (second.GetInt("gone", 5), second.GetFloat("none", 1), second.GetText("steps", "-")));
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_change_reaches_the_disk_by_itself()
    {
        using var preferences = Open();
        preferences.Set("steps", 7);
        // Neither Save nor Dispose has been called, so only a write in the background can make the
        // file. The wait ends as soon as it is there.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(PreferencesFile), TimeSpan.FromMinutes(1)));
    }

    [Fact]
    public void Damaged_preferences_are_kept_aside_and_those_before_come_back()
    {
        var random = new Random(1);
        for (var i = 1; i <= 500; i++)
        {
            using (var preferences = Open())
            {
                // The first save holds -i and the closing one i, so the sign tells which of the
                // two states came back.
                preferences.Set("steps", -i);
                preferences.Save();
                preferences.Set("steps", i);
            }

            var damaged = File.ReadAllBytes(PreferencesFile);
            var isCut = i % 2 == 0;
            if (isCut)
            {
                // Takes away at least the last two bytes, and at most the whole file.
                damaged = damaged[..random.Next(damaged.Length - 1)];
            }
            else
            {
                // Turns over a single bit somewhere in the file.
                damaged[random.Next(damaged.Length)] ^= (byte)(1 << random.Next(8));
            }

            File.WriteAllBytes(PreferencesFile, damaged);
            _errors.Clear();
            using var damagedOnce = Open();
            // A cut file must be noticed. A turned bit may leave a file that still reads well, for
            // example with another digit, so there no error is allowed too.
            Assert.InRange(_errors.Count, isCut ? 1 : 0, 1);
            // Whenever damage was told, the state before must be back; the default of 1 could
            // never pass for -i.
            Assert.True(_errors.Count == 0 || damagedOnce.GetInt("steps", 1) == -i);
        }

        File.Delete(PreferencesFile);
        // A folder that isn't empty takes the file's place; opening has to get past it with one
        // error, which names where it was put.
        Directory.CreateDirectory(Path.Combine(PreferencesFile, "inside"));
        _errors.Clear();
        Open().Dispose();
        Assert.Contains("preferences.json.broken", Assert.Single(_errors));
    }

    [Fact]
    public void Preferences_that_can_not_be_read_now_are_no_reason_to_begin_anew()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a file that can't be read by anybody");
        // This file exists and can be opened, but reading it from the start fails.
        File.CreateSymbolicLink(PreferencesFile, "/proc/self/mem");
        // Starting with empty preferences would later overwrite good ones, so the failure must
        // reach the caller and the file must stay.
        Assert.Throws<IOException>(Open);
        Assert.True(File.Exists(PreferencesFile));
    }

    [Fact]
    public void Only_one_program_has_the_folder()
    {
        using (var first = new PlayerFolder(_folder.Root))
        {
            Assert.True(first.Claim());
            // The claim is refused even within one process, and is free again once the first
            // holder is disposed.
            Assert.False(_folder.Claim());
        }

        Assert.True(_folder.Claim());
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file()
    {
        var file = _folder.PathOf("Save/save.bytes");
        WholeFile.Write(file, "old");
        // A folder under the name of the temporary file makes the write fail before the old file
        // is touched.
        Directory.CreateDirectory(file + ".new");
        Assert.Throws<IOException>(() => WholeFile.Write(file, "new"));
        Assert.Equal("old", File.ReadAllText(file));
    }

    [Fact]
    public void A_program_killed_while_it_saves_leaves_a_whole_state()
    {
        var random = new Random(1);
        // The trials share one Random with a fixed seed, so they differ from each other but repeat
        // from run to run.
        Assert.All(Enumerable.Range(0, 10), _ => Assert.Null(Trial.Run(random)));
    }

    [Fact]
    public void The_log_file_stays_short_and_plain_and_belongs_to_the_player_alone()
    {
        using (new LogFile(_folder, new Clock(), longest: 1000))
        {
            for (var i = 0; i < 100; i++)
            {
                // A line break, an escape and another control character, which could forge a line
                // or steer a terminal.
                Log.Info($"line {i}\nand\e[2J more\u009b");
            }
        }

        var files = Directory.GetFiles(_folder.Root);
        Assert.Equal(2, files.Length);
        // The limit is 1000; the rest leaves room for a line that goes over it.
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, 1100));
        // The line break has become a bar, and the two control characters have become spaces.
        Assert.EndsWith("Info: line 99 | and [2J more ", File.ReadAllLines(Path.Combine(_folder.Root, "log.txt"))[^1]);
        if (!OperatingSystem.IsWindows())
        {
            var modes = files.Select(File.GetUnixFileMode);
            Assert.All(modes, mode => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, mode));
        }
    }

    [Fact]
    public void A_line_that_comes_after_the_end_is_lost()
    {
        var file = new LineFile(_folder, "lines.txt");
        file.Write("first");
        file.Dispose();
        // Must not throw either: a thread may still log while the program ends.
        file.Write("late");
        Assert.Equal(["first"], File.ReadLines(_folder.PathOf("lines.txt")));
    }

    [Fact]
    public void A_full_disk_is_told_and_stops_nothing()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a disk that is always full");
        // Writing to this device fails as on a full disk. The link stands where the new
        // preferences are written before they replace the old.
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

        // The failed save lost nothing: the value was kept in memory and reached the disk later.
        Assert.Equal(7, Open().GetInt("steps"));
    }

    private Preferences Open() => new(_folder, new ApplicationLife());
}

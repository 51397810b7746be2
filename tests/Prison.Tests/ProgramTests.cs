/*
 * Starts the real program through a shell and judges it by its output, its log, its exit code and
 * the files it leaves. Start points each process to the test's own temporary folder by an
 * environment variable, so processes of one test compete for the same folder while the player's
 * real one stays out of it. Dispose ends a game that still runs before it deletes the folder.
 */
using System.Diagnostics;
using Gatehouse.Engine.Files;
using Xunit;

namespace Gatehouse.Prison.Tests;

public sealed class ProgramTests : IDisposable
{
    /// <summary>
    /// In milliseconds, for SpinUntil and WaitForExit alike.
    /// </summary>
    private const int LongestWait = 30_000;

    private readonly string _folder = Directory.CreateTempSubdirectory("gatehouse-test-").FullName;

    private Process? _game;

    public void Dispose()
    {
        _game?.Kill();
        _game?.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_terminal_that_is_full_or_closed_ends_no_game_without_its_notices_and_a_second_game_stays_away()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has a file that is always full");
        // With exec the game takes the place of the shell, so the signals sent to this Id and the
        // exit code read later are the game's own. The shell fills in $0 with the path that Start
        // passes after the command.
        _game = Start("exec dotnet \"$0\" --headless --scene Machines >/dev/full 2>&1");
        var log = Path.Combine(_folder, "log.txt");
        // The output goes to a device that refuses every write, so the log file is the only sign
        // that the scene is loaded.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && File.ReadAllText(log).Contains("Machines is loaded", StringComparison.Ordinal), LongestWait));

        using var second = Start("exec dotnet \"$0\" --headless 2>&1");
        Assert.Contains("running already", second.StandardOutput.ReadToEnd());
        Assert.False(_game.HasExited);

        Process.Start("sh", ["-c", $"kill -HUP {_game.Id}; kill -TERM {_game.Id}"]).WaitForExit();
        Assert.True(_game.WaitForExit(LongestWait));
        Assert.Equal(0, _game.ExitCode);
    }

    [Fact]
    public void Whoever_starts_while_the_last_game_still_saves_gets_to_play()
    {
        using (var last = new PlayerFolder(_folder))
        {
            Assert.True(last.Claim());
            _game = Start("exec dotnet \"$0\" --headless --frames 1 2>&1");
            // While the folder is claimed here, the new game has to wait instead of giving up. The
            // end of the block releases the claim.
            Assert.False(_game.WaitForExit(1000));
        }

        Assert.True(_game.WaitForExit(LongestWait));
        Assert.Equal(0, _game.ExitCode);
    }

    [Fact]
    public void A_prison_with_everything_built_is_played_beside_the_players_own()
    {
        _game = Start("exec dotnet \"$0\" --headless --scene Prison_01 --frames 600 2>&1");
        // Reads until the game closes its output, which it does after its 600 frames.
        var lines = _game.StandardOutput.ReadToEnd();

        Assert.Contains("Scene Prison_01 is loaded", lines);
        Assert.Contains("Game resumed", lines);
        Assert.DoesNotContain("Error: ", lines);
        Assert.Empty(Directory.GetFileSystemEntries(_folder));
    }

    /// <summary>
    /// Only standard output is redirected, so commands add 2&gt;&amp;1 where errors are to be read
    /// as well.
    /// </summary>
    private Process Start(string command) => Process.Start(new ProcessStartInfo("sh", ["-c", command, typeof(Libraries).Assembly.Location])
    {
        Environment = { [PlayerFolder.Variable] = _folder },
        RedirectStandardOutput = true,
    })!;
}

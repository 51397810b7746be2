/*
 * Checks that a game made from the Town example works without it, and that a town's folder cannot
 * lie outside its own place. The first test carries out the instructions of the example's page in
 * a temporary folder, deletes the example and opens the copied scene. Run executes each script in
 * that folder and fails the test when a command in it fails.
 */
using System.Diagnostics;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Xunit;

namespace Gatehouse.Prison.Tests.Town;

public sealed class CopyTests : IDisposable
{
    private readonly string _root = Directory.CreateTempSubdirectory("gatehouse-village-").FullName;

    public void Dispose() => Directory.Delete(_root, true);

    [Fact]
    public void A_game_copied_as_the_page_says_stands_on_its_own()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "The page speaks to a Unix shell");
        var content = ContentFolder.Find().Root;
        var page = File.ReadAllText(Path.Combine(content, "..", "src/Examples/Town/README.md"));

        // Whoever has followed the page has a village already.
        Run($"cp -r '{content}' . && find content -iname 'village*' -prune -exec rm -r {{}} +");
        // Runs the text between the first two fences of the page just as it stands. The first
        // fence must not name a language, because the shell would take that name for a command.
        Run(page.Split("```")[1]);
        // With the example gone, anything in the copy that still refers to it shows up as a
        // warning or an error on loading.
        Run("cd content && rm -r examples/town {models,prefabs}/Examples/Town scenes/examples/{town,Town.json}");

        // Listening starts before the host is made, so that complaints from loading are caught
        // too.
        using var complaints = new LogLines(LogLevel.Warning);
        using var player = PlayerFolder.Passing();
        using var host = new HeadlessHost(new Clock(), new ContentFolder(Path.Combine(_root, "content")), Libraries.All, new PlayerFolderModule(player));
        host.Scenes.Open("Village");
        host.Run(1);
        Assert.Equal("VillageSquare", host.Scenes.Active?.Name);
        Assert.Empty(complaints);
    }

    /// <summary>
    /// The first case is an absolute path. The second enters town, goes up twice and so ends in a
    /// town beside the folder it started from, though it begins harmlessly.
    /// </summary>
    [Theory]
    [InlineData("/town")]
    [InlineData("town/../../town")]
    public void A_folder_that_leads_out_of_the_games_own_is_refused(string folder)
    {
        using var test = new TestHost();
        var error = Assert.Throws<DataFileException>(() => test.Load($$"""
            {"objects": [{"name": "World", "components": {"TownWorldInstaller": {"folder": "{{folder}}"} } }]}
            """));
        Assert.Contains($"\"{folder}\"", error.Message, StringComparison.Ordinal);
    }

    private void Run(string script)
    {
        // The scripts use braces such as {models,prefabs}, which bash expands and a plain sh may
        // not. With -e the shell stops at the first command that fails and returns its code.
        using var shell = Process.Start(new ProcessStartInfo("bash", ["-ec", script]) { WorkingDirectory = _root })!;
        shell.WaitForExit();
        Assert.Equal(0, shell.ExitCode);
    }
}

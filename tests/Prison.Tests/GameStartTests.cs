/*
 * Starts the complete game in a headless host and lets it run for spans of game time, then looks
 * at scenes, popups, labels and log lines. Start gives each host a new clock and the test's own
 * folder, and Root fetches services from the container of the running root scene. Trouble with the
 * server comes either from the ServerTrouble passed to Start or from a LoginErrorEvent that the
 * test puts on the message bus itself. A host has to be disposed before another one starts on the
 * same folder.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Tests.Game;
using Xunit;

namespace Gatehouse.Prison.Tests;

/// <summary>Starts the whole game, from its own content, as the program does.</summary>
public sealed class GameStartTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case finds the progress of
    /// another. Two hosts started within one test share the folder, which is how the second can
    /// recognise the player.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("gatehouse-test-").FullName;
    private readonly LogLines _lines = [];
    private readonly LogLines _complaints = new(LogLevel.Warning);

    public void Dispose()
    {
        _lines.Dispose();
        _complaints.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void The_game_opens_behind_its_splash_screen_and_knows_its_player_the_next_time()
    {
        string player;
        // The braces end the first host before the second starts, so the second has to get the
        // player's id from the folder and not from a game still running.
        using (var first = Start())
        {
            Assert.NotNull(first.Scenes.FindByName("ConnectingLabel"));
            first.Run(1);
            var splash = Root<SplashScreen>(first);
            Assert.True(splash.Object.ActiveInHierarchy);
            Assert.Equal("Picture", Root<Canvases>(first).FindAt(Vector2.Zero)?.Name);

            // No frame runs between the resize and the check, so the sizes must follow the new
            // upright window at once.
            Root<Screen>(first).Resize(720, 1280);
            Assert.True(splash.Object.Find("Title/GameName")!.Get<Rectangle>()!.Size.X < Root<Canvases>(first).Size.X);

            // With the player's id, one can log in.
            player = Root<UserModel>(first).IdUser;
            Assert.DoesNotContain(splash.Object.GetAllBelow<Label>(includeInactive: true), label => label.Text.Contains(player, StringComparison.Ordinal));

            first.Run(5);
            Assert.Equal("Prison", first.Scenes.Active?.Name);
            Assert.True(first.Scenes.IsLoaded("Prison_00"));
            Assert.False(splash.Object.ActiveInHierarchy);
            Assert.Equal(Color.Parse("#FF5A5A"), Root<ColorLibrary>(first).GetAssociatedColor("StatDisplayerRed"));
            // After the 60 spent minimised, half a second is enough to be back in Boot, and the
            // prison must then be loaded anew within six seconds.
            first.StayMinimised(60);
            first.Run(0.5);
            Assert.Equal("Boot", first.Scenes.Active?.Name);
            first.Run(6);
            Assert.True(first.Scenes.IsLoaded("Prison_00"));
        }

        // The first start may well report new game data, so its lines are dropped before the
        // second. The warnings in _complaints are kept, so the check at the end covers both
        // starts.
        _lines.Clear();
        using var second = Start();
        second.Run(6);
        Assert.Equal((player, "Prison"), (Root<UserModel>(second).IdUser, second.Scenes.Active?.Name));
        Assert.DoesNotContain(_lines, line => line.Contains("New game data", StringComparison.Ordinal));
        Mistakes.AssertNone(_complaints);
    }

    [Fact]
    public void Who_has_no_place_for_his_progress_plays_all_the_same()
    {
        // An ordinary file takes the name first, so no directory called Save can be made there.
        // Warnings are not checked here; only reaching the prison counts.
        File.WriteAllText(Path.Combine(_folder, "Save"), "");
        using var host = Start();
        host.Run(7);
        Assert.True(host.Scenes.IsLoaded("Prison_00"));
    }

    [Fact]
    public void A_server_that_can_not_be_reached_is_told_to_the_player()
    {
        using var host = Start(ServerTrouble.Refuse);
        host.Run(60);

        var popup = Assert.IsType<LoginErrorPopup>(host.Scenes.Find<LoginErrorPopup>());
        Assert.True(popup.IsVisible);
        Assert.Equal("Code 4", popup.Object.Find("ContentArea/ErrorCode")!.Get<Label>()!.Text);
        Assert.Equal("Boot", host.Scenes.Active?.Name);

        // Coming back to the window takes the popup away within one frame. As the server still
        // refuses, it must be up again ten seconds later.
        host.StayMinimised(60);
        host.RunFrame(HeadlessHost.FrameTime);
        Assert.False(popup.IsVisible);
        host.Run(10);
        Assert.True(popup.IsVisible);
        Mistakes.AssertNone(_complaints);
    }

    /// <summary>
    /// Codes 101 and 99 share one message but keep their own number in the second label, so both
    /// texts are checked.
    /// </summary>
    [Theory]
    [InlineData(7, "Your network blocks the way", "Code 7")]
    [InlineData(101, "The game server can't be reached", "Code 101")]
    [InlineData(99, "The game server can't be reached", "Code 99")]
    public void A_refused_player_reads_why(int code, string message, string codeText)
    {
        using var host = Start(ServerTrouble.Silent);
        host.Run(0.1);
        // The event goes onto the bus by hand, so a case can use a code without a server that
        // sends it.
        Root<MessageBus>(host).Notify(new LoginErrorEvent(2, code));
        host.Run(0.5);

        var content = host.Scenes.Find<LoginErrorPopup>()!.Object.Find("ContentArea")!;
        Assert.StartsWith(message, content.Find("ErrorMessage")!.Get<Label>()!.Text, StringComparison.Ordinal);
        Assert.Equal(codeText, content.Find("ErrorCode")!.Get<Label>()!.Text);
    }

    /// <summary>
    /// With an address the button opens the page and the game goes on; with none it asks the game
    /// to quit.
    /// </summary>
    [Theory]
    [InlineData("https://localhost/game", false)]
    [InlineData("", true)]
    public void An_old_version_leads_to_the_new_one_or_ends(string page, bool ends)
    {
        using var host = Start(ServerTrouble.Silent);
        var settings = Root<GameSettings>(host);
        // Reflection reaches the setter whatever its access. The value has to be in place before
        // the event that brings up the button.
        typeof(GameSettings).GetProperty(nameof(settings.UrlGooglePlay))!.SetValue(settings, page);
        host.Run(0.1);
        Root<MessageBus>(host).Notify(new LoginErrorEvent(2, ErrorCodes.ClientVersionRequireUpdate));
        host.Run(0.5);
        Root<PlayerInput>(host).Click(host.Scenes.FindByName("DownloadButton")!.Get<Rectangle>()!.OnScreen(new(0, 20)));
        host.Run(0.1);
        // Exactly one of the two may happen: the empty page expects (true, false), the address
        // expects (false, true). The opening is recognised by its log line.
        Assert.Equal((ends, !ends), (Root<ApplicationLife>(host).QuitWanted, _lines.Any(static line => line.StartsWith("Opening ", StringComparison.Ordinal))));
    }

    /// <summary>
    /// Works only while a root scene with services is loaded, so it has to follow Start.
    /// </summary>
    private static T Root<T>(Host host)
        where T : notnull => host.Scenes.Root!.Services!.Container.Resolve<T>();

    private HeadlessHost Start(ServerTrouble trouble = ServerTrouble.None) => PlayedGame.Start(new Clock(), _folder, trouble);
}

using System.Globalization;
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Texts;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.LocalServer;
using Gatehouse.Framework.Startup.Screens;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.Menus.Rewards;
using Xunit;

namespace Gatehouse.Prison.Tests.Game;

/// <summary>The whole game, without a window, for a player who opens and closes it as often as he likes.</summary>
internal sealed class PlayedGame : IDisposable
{
    public const float SecondsInHour = 15;

    private string _folder = Directory.CreateTempSubdirectory("gatehouse-test-").FullName;
    private Clock _clock = new();
    private HeadlessHost? _host;

    /// <param name="builtPrison">Plays this prison with everything built; none begins a new game.</param>
    /// <param name="hasTutorials">The player has never played before. Otherwise he knows it all.</param>
    public PlayedGame(string? builtPrison = null, bool hasTutorials = false)
    {
        if (!hasTutorials)
        {
            BuiltPrisons.EndTutorials(new PlayerFolder(_folder));
        }

        if (builtPrison is not null)
        {
            BuiltPrisons.Write(new PlayerFolder(_folder), builtPrison);
        }

        Open();
    }

    public HeadlessHost Host => _host!;

    /// <summary>There must be none when the game ends.</summary>
    public LogLines Complaints { get; } = new(LogLevel.Warning);

    public string SaveFile => FileOf("Save/save.bytes");

    /// <summary>Starts the game as the program does, but in English, whatever the settings choose.</summary>
    public static HeadlessHost Start(Clock clock, string folder, ServerTrouble trouble)
    {
        var host = new HeadlessHost(
            clock, ContentFolder.Find(), Libraries.All, new PlayerFolderModule(new PlayerFolder(folder)), new ServerBehaviourModule(trouble));
        var texts = host.Container.Resolve<TextService>();
        texts.LanguageChanged += () => texts.Switch("EN");
        host.Scenes.Open("Boot");
        return host;
    }

    public T Get<T>()
        where T : notnull => Host.Scenes.Active!.Services!.Container.Resolve<T>();

    /// <summary>What a label of the interface says.</summary>
    public string Read(string name) => Host.Scenes.FindByName(name)!.Get<Label>()!.Text;

    /// <summary>The sum that a label shows in green or red.</summary>
    public double ReadAmount(string name) => double.Parse(Read(name).Split('>', '<')[2], CultureInfo.InvariantCulture);

    /// <summary>A file of the player's folder.</summary>
    public string FileOf(string name) => Path.Combine(_folder, name);

    /// <summary>Clicks on a part of the interface. What follows begins with the next frame.</summary>
    public void Tap(string name)
    {
        var part = Host.Scenes.FindByName(name)!.Get<Rectangle>()!;
        Get<PlayerInput>().Click(part.MiddleOnScreen);
    }

    /// <summary>Clicks on a part of the interface, and waits until whatever follows has moved to its place.</summary>
    public void Click(string name)
    {
        Tap(name);
        Host.Run(0.5);
    }

    public void Click(Vector2 screenPoint)
    {
        Get<PlayerInput>().Click(screenPoint);
        Host.Run(0.5);
    }

    /// <summary>Clicks on a place in the prison that the player sees.</summary>
    public void ClickWorld(Vector3 place)
    {
        var point = Get<Cameras>().Main!.View.ToScreen(place);
        Click(new Vector2(point.X, point.Y));
    }

    public void Press(Key key)
    {
        Get<PlayerInput>().Press(key);
        Get<PlayerInput>().Release(key);
        Host.Run(0.5);
    }

    public void PlayHours(float hours) => Host.Run(hours * SecondsInHour);

    public void Close()
    {
        _host?.Dispose();
        _host = null;
    }

    /// <summary>Ends the game at once. What is on the disk by now is all that is left.</summary>
    public void Kill()
    {
        var (left, found) = (_folder, Directory.CreateTempSubdirectory("gatehouse-test-").FullName);
        foreach (var file in Directory.GetFiles(left, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(found, Path.GetRelativePath(left, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            try
            {
                File.Copy(file, copy);
            }
            catch (FileNotFoundException)
            {
                // It has just taken the place of the one that it was written beside.
            }
        }

        Close();
        Directory.Delete(left, recursive: true);
        _folder = found;
    }

    /// <summary>Opens the game, so many seconds after it was closed, and waits until it is played.</summary>
    public void Open(double secondsLater = 0)
    {
        Start(secondsLater);
        WaitUntilPlayed();
    }

    /// <summary>Opens the game without waiting.</summary>
    public void Start(double secondsLater)
    {
        _clock = new Clock { StartedAt = _clock.UtcNow.AddSeconds(secondsLater) };
        _host = Start(_clock, _folder, ServerTrouble.None);
    }

    public void Travel(string prisonId)
    {
        Get<PrisonLevelsSystem>().EnterPrison(prisonId);
        WaitForRestart();
    }

    /// <summary>Waits until the game has stopped and is played again.</summary>
    public void WaitForRestart()
    {
        Host.Run(0.5);
        WaitUntilPlayed();
    }

    public void WaitUntil(Func<bool> condition, float seconds)
    {
        for (var waited = 0f; !condition(); waited += HeadlessHost.FrameTime)
        {
            Assert.True(waited < seconds, $"That does not happen within {seconds} seconds:\n" + string.Join('\n', Complaints));
            Host.RunFrame(HeadlessHost.FrameTime);
        }
    }

    /// <summary>The player takes what his prison has earned without him, and nothing more.</summary>
    private void WaitUntilPlayed() => WaitUntil(
        () =>
        {
            if (Host.Scenes.Find<WelcomeBackMenu>() is { IsVisible: true, IsTransitioning: false })
            {
                Press(Key.Escape);
            }

            return Host.Scenes.Find<GameSystem>() is { IsPlaying: true } && Host.Scenes.Find<LoadingScreen>() is null;
        },
        17);

    public void Dispose()
    {
        Close();
        Directory.Delete(_folder, true);
        Complaints.Dispose();
        Mistakes.AssertNone(Complaints);
    }
}

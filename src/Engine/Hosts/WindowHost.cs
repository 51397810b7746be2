using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using Autofac;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Drawing.World;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Sound;
using Gatehouse.Engine.Waiting;
using Raylib_cs;

namespace Gatehouse.Engine.Hosts;

/// <summary>Runs scenes in a native window at the display's pace.</summary>
public sealed class WindowHost : Host
{
    private const double MinimisedPollTime = 0.05;
    private const int SlowestDisplay = 60;

    private readonly Window _window;
    private bool _readsAhead;

    private WindowHost(Clock clock, ILifetimeScope container, Window window)
        : base(clock, container)
    {
        _window = window;
        Life.AddressWanted += Open;
        Life.ReminderWanted += Remind;
    }

    /// <summary>Opens the window. The system takes a while for that, in which another thread gets ready what needs none.</summary>
    /// <exception cref="PlatformNotSupportedException">There is no display.</exception>
    public static WindowHost Open(
        string title, (int Width, int Height)? size, Clock clock, ContentFolder content, IReadOnlyList<Assembly> libraries, params IEnumerable<Autofac.Module> modules)
    {
        var wiring = Task.Run(() =>
        {
            var container = Wire([new EngineModule(content, clock, libraries), new DrawingModule(content), new SoundModule(), .. modules]);
            container.Resolve<SceneService>();
            return container;
        });
        var window = Window.Open(title, content.PathOf("icons/window.ico"), size);
        return new WindowHost(clock, wiring.GetAwaiter().GetResult(), window);
    }

    /// <summary>Draws so many frames, unless the window is closed or the program is to end before.</summary>
    public override void RunFrames(long count)
    {
        // Not every driver waits for the display. Where it does, a limit just above the display's rate never delays it.
        Raylib.SetTargetFPS(Math.Max(SlowestDisplay, Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor())) * 21 / 20);
        var last = Clock.RealTime;
        while (count > 0 && !Life.QuitWanted && !Raylib.WindowShouldClose())
        {
            if (Raylib.IsWindowMinimized())
            {
                Life.SetPaused(true);
                Raylib.PollInputEvents();
                Raylib.WaitTime(MinimisedPollTime);
                last = Clock.RealTime;
                continue;
            }

            Life.SetPaused(false);
            Life.SetFocus(Raylib.IsWindowFocused());
            var now = Clock.RealTime;
            RunFrame((float)(now - last));
            last = now;
            count--;
            if (count > 0)
            {
                ReadAhead();
            }
        }
    }

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        _window.Dispose();
    }

    /// <summary>When the first picture is on the screen, other threads have time to read what later ones show.</summary>
    private void ReadAhead()
    {
        if (!_readsAhead)
        {
            _readsAhead = true;
            Task.Run(Container.Resolve<MachineLibrary>().ReadAhead).Forget();
            Task.Run(() => ModelPainter.ReadAhead(Container.Resolve<ModelLibrary>())).Forget();
            Task.Run(Container.Resolve<SpritePictures>().ReadAhead).Forget();
        }
    }

    private static void Open(Uri address)
    {
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
        }
        catch (Win32Exception error)
        {
            Log.Warning($"{address} could not be opened: {error.Message}");
        }
    }

    /// <summary>By the command that most desktops of Linux have for it.</summary>
    private static void Remind(string title, string text)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            // Its bare name would first be looked for where the game was started, and anybody may have put a program there.
            using var notice = Process.Start("/usr/bin/notify-send", ["--", title, text]);
        }
        catch (Win32Exception)
        {
            // This desktop has none.
        }
    }
}

using System.ComponentModel;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Raylib_cs;

namespace Gatehouse.Engine.Hosts;

/// <summary>Runs scenes in a native window at the display's pace.</summary>
public sealed class WindowHost(Clock clock, ContentFolder content, IReadOnlyList<Assembly> libraries, params IEnumerable<Autofac.Module> modules)
    : Host(clock, [new EngineModule(content, clock, libraries), .. modules])
{
    private const double MinimisedPollTime = 0.05;

    private volatile bool _endWanted;

    /// <summary>Runs until the window is closed, the program asks for its end, or so many frames are drawn.</summary>
    public void Run(long frames = long.MaxValue)
    {
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
        Life.AddressWanted += Open;
        var last = Clock.RealTime;
        for (long drawn = 0; drawn < frames && !Life.QuitWanted && !_endWanted && !Raylib.WindowShouldClose();)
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
            drawn++;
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

    private void EndSoon(PosixSignalContext signal)
    {
        signal.Cancel = true;
        _endWanted = true;
    }
}

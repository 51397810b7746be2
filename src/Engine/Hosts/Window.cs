using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Logging;
using Raylib_cs;
using SkiaSharp;

namespace Gatehouse.Engine.Hosts;

/// <summary>The native window. It must be open before anything that draws is built.</summary>
public sealed class Window : IDisposable
{
    private const int UsualWidth = 1280;
    private const int UsualHeight = 720;

    /// <summary>Menus are hard to read in anything smaller.</summary>
    private const int SmallestWidth = 360;

    private const int SmallestHeight = 480;

    /// <summary>Of the title bar above a window, and of the task bar below it.</summary>
    private const int BarHeight = 48;

    /// <summary>So the library speaks of game controllers that don't answer. It looks for them before it opens the window.</summary>
    private static readonly string[] OfControllers = ["Description: Linux", "Description: Win32", "Description: Failed"];

    private Window()
    {
    }

    /// <summary>Opens a window of so many pixels, or of a size that suits the desktop.</summary>
    /// <exception cref="PlatformNotSupportedException">There is no display.</exception>
    public static unsafe Window Open(string title, string icon, (int Width, int Height)? size)
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
        {
            throw new PlatformNotSupportedException("There is no display. This plays on a virtual one: xvfb-run -a ./play");
        }

        NativeMemory.Keep();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&PassToLog);

        // Without the first flag a minimised window blocks inside the library, and nothing is saved. The last one goes with the first
        // picture, when the window has its place: window managers fit it into the screen, title bar and all, only when they first see it.
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow);
        var (width, height) = size ?? (UsualWidth, UsualHeight);
        Raylib.InitWindow(width, height, title);
        MouseEvents.Listen();
        Fit(new Vector2(width, height), isGiven: size is not null);
        Raylib.SetWindowMinSize(Math.Min(width, SmallestWidth), Math.Min(height, SmallestHeight));
        ShowIcon(icon);

        // Library and driver learn from a picture, an empty one, how large it has become.
        Raylib.BeginDrawing();
        Raylib.EndDrawing();
        Raylib.SetExitKey(KeyboardKey.Null);
        return new Window();
    }

    public void Dispose() => Raylib.CloseWindow();

    /// <summary>
    /// Centres the window on the main monitor. Unless its size is given, it is as much larger there as the desktop draws everything,
    /// as far as there is room.
    /// </summary>
    private static void Fit(Vector2 size, bool isGiven)
    {
        // Unseen, it has opened on the monitor in the corner, which need not be the main one, nor as dense.
        Raylib.SetWindowMonitor(0);

        // macOS enlarges windows by itself.
        var scale = OperatingSystem.IsMacOS() ? 1f : Math.Max(1f, Raylib.GetWindowScaleDPI().X);
        var monitor = new Vector2(Raylib.GetMonitorWidth(0), Raylib.GetMonitorHeight(0));
        var room = monitor - new Vector2(0f, 2f * BarHeight * scale);
        size *= isGiven ? 1f : scale;
        if (!OperatingSystem.IsLinux())
        {
            // Nobody else fits it in there: one too large is only cut, and the library only hears of sizes that change later.
            Raylib.SetWindowSize(SmallestWidth, SmallestHeight);
            size = Vector2.Min(size, room);
        }
        else if (!isGiven && Vector2.Min(size, room) != size)
        {
            // Window managers fit in one as large as the monitor, but not always one that is only a little too large.
            size = monitor;
        }

        var place = Raylib.GetMonitorPosition(0) + Vector2.Max(Vector2.Zero, (monitor - size) / 2f);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>Without its file, a window has no icon.</summary>
    private static unsafe void ShowIcon(string file)
    {
        using var read = SKBitmap.Decode(file);
        using var picture = read?.Copy(SKColorType.Rgba8888);
        if (picture is not null)
        {
            Raylib.SetWindowIcon(new Image
            {
                Data = (void*)picture.GetPixels(),
                Width = picture.Width,
                Height = picture.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            });
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void PassToLog(int level, sbyte* format, sbyte* values)
    {
        var message = Raylib_cs.Logging.GetLogMessage((nint)format, (nint)values);
        if (!Raylib.IsWindowReady() && message.StartsWith("GLFW", StringComparison.Ordinal))
        {
            if (message.Contains("window", StringComparison.Ordinal) || !Array.Exists(OfControllers, message.Contains))
            {
                // The library goes on without a window, and crashes.
                Log.Error($"No window could be opened: the game needs a display with OpenGL 3.3 ({message})");
                Environment.Exit(1);
            }

            // An error of this kind, if it is the last, passes for a window that can't draw. So one of another kind follows, unheard.
            Raylib.SetTraceLogLevel(TraceLogLevel.None);
            Raylib.SetGamepadMappings("0");
            Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        }

        Log.Warning(message);
    }
}

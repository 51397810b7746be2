using Raylib_cs;

namespace Gatehouse.Engine.Hosts;

/// <summary>The native window. It must be open before anything that draws is built.</summary>
public sealed class Window : IDisposable
{
    private Window()
    {
    }

    public static Window Open(string title, int width, int height)
    {
        // Without the first flag a minimised window blocks inside the library, and nothing is saved.
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.AlwaysRunWindow | ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.Msaa4xHint);
        Raylib.InitWindow(width, height, title);
        if (!Raylib.IsWindowReady())
        {
            throw new PlatformNotSupportedException("No window could be opened: the game needs a display with OpenGL 3.3");
        }

        Raylib.SetExitKey(KeyboardKey.Null);
        return new Window();
    }

    public void Dispose() => Raylib.CloseWindow();
}

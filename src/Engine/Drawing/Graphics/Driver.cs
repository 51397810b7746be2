using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Functions of the graphics driver that the library loads, but doesn't bind.</summary>
internal static unsafe class Driver
{
    private static readonly nint Library = NativeLibrary.Load("raylib", typeof(Driver).Assembly, null);
    private static readonly nint Flush = NativeLibrary.TryGetExport(Library, "glad_glFlush", out var place) ? place : 0;

    /// <summary>The function's place, or 0: not every build of the library shows them. Ask each time: the next window's driver may lie elsewhere.</summary>
    public static nint Find(string function) => NativeLibrary.TryGetExport(Library, "glad_" + function, out var place) ? *(nint*)place : 0;

    /// <summary>Lets the driver begin with what it was given. Otherwise one without a graphics card waits for the whole picture.</summary>
    public static void Begin()
    {
        if (Flush != 0)
        {
            (*(delegate* unmanaged<void>*)Flush)();
        }
    }
}

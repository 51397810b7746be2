using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Functions of the graphics driver that the library loads, but doesn't bind.</summary>
internal static unsafe class Driver
{
    private static readonly nint Library = NativeLibrary.Load("raylib", typeof(Driver).Assembly, null);

    /// <summary>The function's place, or 0: not every build of the library shows them. Ask each time: the next window's driver may lie elsewhere.</summary>
    public static nint Find(string function) => NativeLibrary.TryGetExport(Library, "glad_" + function, out var place) ? *(nint*)place : 0;
}

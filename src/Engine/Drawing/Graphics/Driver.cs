using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Functions of the graphics driver that the library loads, but doesn't bind.</summary>
internal static unsafe class Driver
{
    /// <summary>The function's place, or 0: not every build of the library shows them.</summary>
    public static nint Find(string function)
    {
        var library = NativeLibrary.Load("raylib", typeof(Driver).Assembly, null);
        return NativeLibrary.TryGetExport(library, "glad_" + function, out var place) ? *(nint*)place : 0;
    }
}

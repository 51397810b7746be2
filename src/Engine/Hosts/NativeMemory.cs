using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Hosts;

/// <summary>How the C library treats memory that the graphics driver gives back.</summary>
internal static partial class NativeMemory
{
    private const int TrimThreshold = -1;
    private const int TopPad = -2;
    private const int Kept = 256 << 20;

    /// <summary>A driver without a graphics card takes and returns megabytes in every frame; fetching them anew each time costs up to a tenth of it.</summary>
    public static void Keep()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        try
        {
            // Large pieces still go back at once: kept, they would leave holes with every size that the window has had.
            _ = SetOption(TrimThreshold, Kept);
            _ = SetOption(TopPad, Kept / 8);
        }
        catch (Exception missing) when (missing is EntryPointNotFoundException or DllNotFoundException)
        {
            // Other C libraries have habits of their own.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}

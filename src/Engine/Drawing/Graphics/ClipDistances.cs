namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Lets the driver leave out what a program says to lie behind a cutting plane.</summary>
internal static unsafe class ClipDistances
{
    private const uint First = 0x3000;

    private static delegate* unmanaged<uint, void> Enable => (delegate* unmanaged<uint, void>)Driver.Find("glEnable");
    private static delegate* unmanaged<uint, void> Disable => (delegate* unmanaged<uint, void>)Driver.Find("glDisable");

    public static void Set(bool areOn)
    {
        var change = areOn ? Enable : Disable;
        for (var i = 0u; change != null && i < CuttingPlanes.Count; i++)
        {
            change(First + i);
        }
    }
}

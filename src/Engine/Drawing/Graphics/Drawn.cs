namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Counts what the graphics driver was asked to draw since the program began. Only the main thread draws.</summary>
public static class Drawn
{
    public static long Triangles { get; private set; }

    public static long Calls { get; private set; }

    internal static void Add(int corners, int copies = 1) => (Triangles, Calls) = (Triangles + (corners / 3 * copies), Calls + 1);
}

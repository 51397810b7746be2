/*
 * Tests whether two segments cross: the ends of each must lie on different sides of the other's
 * line.
 */
using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>Where a piece of wall stands on the ground.</summary>
internal readonly record struct WallLine(Vector2 Start, Vector2 End)
{
    public bool Crosses(Vector2 from, Vector2 to) =>
        Side(from, to, Start) != Side(from, to, End) && Side(Start, End, from) != Side(Start, End, to);

    /// <summary>
    /// A point on the line itself gives false.
    /// </summary>
    private static bool Side(Vector2 from, Vector2 to, Vector2 point) =>
        ((to.X - from.X) * (point.Y - from.Y)) > ((to.Y - from.Y) * (point.X - from.X));
}

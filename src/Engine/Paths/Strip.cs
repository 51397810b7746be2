using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>The part of a line that a strip shares with a neighbour.</summary>
/// <param name="Strip">The neighbour.</param>
/// <param name="Left">Where it begins.</param>
/// <param name="Right">Where it ends.</param>
/// <param name="LeftCorner">A number for its left end, the same from both sides.</param>
internal readonly record struct Passage(int Strip, float Left, float Right, int LeftCorner)
{
    public int RightCorner => LeftCorner + 1;
}

/// <summary>Free ground between two lines of equal z, with a straight side on the left and on the right.</summary>
/// <remarks>Strips meet only at these lines: each knows the passages in its upper and its lower one.</remarks>
internal struct Strip
{
    public float Low;
    public float High;
    public GroundSide Left;
    public GroundSide Right;
    public float LowLeft;
    public float LowRight;
    public float HighLeft;
    public float HighRight;
    public int FirstAbove;
    public int EndAbove;
    public int FirstBelow;
    public int EndBelow;

    /// <summary>Strips with the same number can be reached from each other.</summary>
    public int Island;

    public readonly bool Contains(float x, float z) =>
        z >= Low && z <= High && x >= Left.At(z) && x <= Right.At(z);

    /// <summary>The point of the strip that lies nearest to the given one.</summary>
    public readonly Vector2 Nearest(Vector2 point)
    {
        var z = Math.Clamp(point.Y, Low, High);
        var (left, right) = ((float)Left.At(z), (float)Right.At(z));
        if (point.X >= left && point.X <= right)
        {
            return new Vector2(point.X, z);
        }

        return point.X < left
            ? OnSide(point, new Vector2(LowLeft, Low), new Vector2(HighLeft, High))
            : OnSide(point, new Vector2(LowRight, Low), new Vector2(HighRight, High));
    }

    private static Vector2 OnSide(Vector2 point, Vector2 low, Vector2 high)
    {
        var side = high - low;
        return low + (side * Math.Clamp(Vector2.Dot(point - low, side) / side.LengthSquared(), 0f, 1f));
    }
}

using System.Numerics;

namespace Gatehouse.Engine.Paths;

/// <summary>A straight side on the ground: where it stands at each z.</summary>
internal readonly record struct GroundSide(double At0, double Slope)
{
    public static GroundSide Through(Vector2 low, Vector2 high)
    {
        var slope = high.Y == low.Y ? 0d : ((double)high.X - low.X) / ((double)high.Y - low.Y);
        return new GroundSide(low.X - (slope * low.Y), slope);
    }

    public double At(double z) => At0 + (Slope * z);
}

/// <summary>
/// A rectangle on the ground, also a turned one. X is the first coordinate, z the second.
/// Its sides left and right may bend once, at the corner between the lowest and the highest.
/// </summary>
/// <remarks>Corners lie on a grid of 1/64 m: neighbours that nearly touch do touch, and sums stay exact.</remarks>
internal readonly struct GroundShape
{
    private const float Grid = 64f;
    private const float StraightBelow = 2f / Grid;

    private readonly GroundSide _leftLow;
    private readonly GroundSide _leftHigh;
    private readonly GroundSide _rightLow;
    private readonly GroundSide _rightHigh;
    private readonly float _leftBend;
    private readonly float _rightBend;

    /// <param name="center">The middle.</param>
    /// <param name="along">From the middle to one side.</param>
    /// <param name="across">From the middle to the next side.</param>
    public GroundShape(Vector2 center, Vector2 along, Vector2 across)
    {
        (center, along, across) = (Snap(center), Snap(along), Snap(across));
        var half = Vector2.Abs(along) + Vector2.Abs(across);
        (Low, High) = (center - half, center + half);
        (_leftBend, _rightBend) = (High.Y, High.Y);
        IsSlanted = Slants(along) || Slants(across);
        if (!IsSlanted)
        {
            _leftLow = _leftHigh = new GroundSide(Low.X, 0);
            _rightLow = _rightHigh = new GroundSide(High.X, 0);
            return;
        }

        // Both point up, so that their sum leads to the highest corner and their difference to the outer ones.
        along = along.Y < 0 ? -along : along;
        across = across.Y < 0 ? -across : across;
        var (bottom, top) = (center - along - across, center + along + across);
        var (left, right) = (center + along - across, center - along + across);
        if (left.X > right.X)
        {
            (left, right) = (right, left);
        }

        (_leftBend, _rightBend) = (left.Y, right.Y);
        (_leftLow, _leftHigh) = (GroundSide.Through(bottom, left), GroundSide.Through(left, top));
        (_rightLow, _rightHigh) = (GroundSide.Through(bottom, right), GroundSide.Through(right, top));
    }

    public Vector2 Low { get; }

    public Vector2 High { get; }

    public bool IsSlanted { get; }

    /// <summary>The ground under a box that belongs to an object, with a margin around it.</summary>
    public static GroundShape Under(Matrix4x4 world, Vector3 center, Vector3 size, float margin)
    {
        var middle = Vector3.Transform(center, world);
        var along = Vector3.TransformNormal(new Vector3(size.X / 2f, 0, 0), world);
        var across = Vector3.TransformNormal(new Vector3(0, 0, size.Z / 2f), world);
        return new GroundShape(
            new Vector2(middle.X, middle.Z),
            Widen(new Vector2(along.X, along.Z), margin),
            Widen(new Vector2(across.X, across.Z), margin));
    }

    public static float Snap(float value) => MathF.Round(value * Grid) / Grid;

    public GroundSide Left(float z) => z < _leftBend ? _leftLow : _leftHigh;

    public GroundSide Right(float z) => z < _rightBend ? _rightLow : _rightHigh;

    /// <summary>Adds every z where a side of one crosses a side of the other.</summary>
    public void AddCrossings(in GroundShape other, List<float> lines)
    {
        if (other.High.X < Low.X || other.Low.X > High.X || other.High.Y < Low.Y || other.Low.Y > High.Y)
        {
            return;
        }

        ReadOnlySpan<GroundSide> own = [_leftLow, _leftHigh, _rightLow, _rightHigh];
        ReadOnlySpan<GroundSide> others = [other._leftLow, other._leftHigh, other._rightLow, other._rightHigh];
        var (low, high) = (MathF.Max(Low.Y, other.Low.Y), MathF.Min(High.Y, other.High.Y));
        foreach (var side in own)
        {
            foreach (var opposite in others)
            {
                var z = (opposite.At0 - side.At0) / (side.Slope - opposite.Slope);
                if (z > low && z < high)
                {
                    lines.Add(Snap((float)z));
                }
            }
        }
    }

    public void AddBends(List<float> lines)
    {
        lines.Add(_leftBend);
        lines.Add(_rightBend);
    }

    private static Vector2 Snap(Vector2 point) => new(Snap(point.X), Snap(point.Y));

    private static bool Slants(Vector2 axis) => MathF.Min(MathF.Abs(axis.X), MathF.Abs(axis.Y)) >= StraightBelow;

    private static Vector2 Widen(Vector2 axis, float margin)
    {
        var length = axis.Length();
        return length > 0 ? axis * ((length + margin) / length) : axis;
    }
}

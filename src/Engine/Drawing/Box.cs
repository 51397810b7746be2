using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>An upright box in the world, from its lowest to its highest corner.</summary>
public readonly record struct Box(Vector3 Min, Vector3 Max)
{
    public Vector3 Size => Max - Min;

    public Vector3 Middle => (Min + Max) / 2;

    public static Box Around(IEnumerable<Vector3> points) => Around(points.Select(point => new Box(point, point)));

    public static Box Around(IEnumerable<Box> boxes)
    {
        var (min, max) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var box in boxes)
        {
            (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
        }

        return min.X <= max.X ? new Box(min, max) : default;
    }

    public Box With(Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Vector3 NearestTo(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The upright box around this one after a turn.</summary>
    public Box Transform(in Matrix4x4 matrix)
    {
        var half = Size / 2;
        var reach = (Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X)
            + (Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y)
            + (Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z);
        var middle = Vector3.Transform(Middle, matrix);
        return new Box(middle - reach, middle + reach);
    }
}

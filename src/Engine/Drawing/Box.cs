/*
 * Stores two opposite corners and derives size, middle, unions, ray hits and nearest points from
 * them. The constructor does not check their order, so callers must keep Min at or below Max on
 * each axis.
 */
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
        // The inverted infinite start gives way to the first box. With no boxes it stays inverted,
        // which the test below turns into a zero-sized box at the origin.
        var (min, max) = (new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));
        foreach (var box in boxes)
        {
            (min, max) = (Vector3.Min(min, box.Min), Vector3.Max(max, box.Max));
        }

        return min.X <= max.X ? new Box(min, max) : default;
    }

    public Box With(Box other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The distance along a ray, in lengths of its direction, to the point where it meets the box.</summary>
    public float? Hit(Vector3 origin, Vector3 direction)
    {
        // Starting near at 0 gives 0 for an origin inside the box and null for a box wholly behind
        // it.
        var (near, far) = (0f, float.PositiveInfinity);
        for (var axis = 0; axis < 3; axis++)
        {
            var (low, high) = (Min[axis] - origin[axis], Max[axis] - origin[axis]);
            if (MathF.Abs(direction[axis]) < 1e-9f)
            {
                if (low > 0 || high < 0)
                {
                    return null;
                }

                continue;
            }

            // For low 4, high 6 and direction 2 the ray is inside this pair of faces from 2 to 3.
            var (one, two) = (low / direction[axis], high / direction[axis]);
            near = MathF.Max(near, MathF.Min(one, two));
            far = MathF.Min(far, MathF.Max(one, two));
        }

        return near <= far ? near : null;
    }

    public Vector3 NearestTo(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>The upright box around this one after a turn.</summary>
    public Box Transform(in Matrix4x4 matrix)
    {
        var half = Size / 2;
        // Absolute values add up the farthest reach of the corners without turning all eight.
        var reach = (Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * half.X)
            + (Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * half.Y)
            + (Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * half.Z);
        var middle = Vector3.Transform(Middle, matrix);
        return new Box(middle - reach, middle + reach);
    }
}

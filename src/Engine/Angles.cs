using System.Numerics;

namespace Gatehouse.Engine;

/// <summary>Turns in degrees about x, y and z, as data has them, and rotations.</summary>
public static class Angles
{
    private const float Degree = MathF.PI / 180f;

    /// <summary>Turns about z first, then x, then y.</summary>
    public static Quaternion ToRotation(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 FromRotation(Quaternion q)
    {
        var pitch = MathF.Asin(Math.Clamp(2f * ((q.W * q.X) - (q.Y * q.Z)), -1f, 1f));
        var yaw = MathF.Atan2(2f * ((q.W * q.Y) + (q.Z * q.X)), 1f - (2f * ((q.X * q.X) + (q.Y * q.Y))));
        var roll = MathF.Atan2(2f * ((q.W * q.Z) + (q.X * q.Y)), 1f - (2f * ((q.X * q.X) + (q.Z * q.Z))));
        return new Vector3(pitch, yaw, roll) / Degree;
    }

    /// <summary>The degrees between two directions, 0 when one of them is none.</summary>
    public static float Between(Vector3 one, Vector3 other)
    {
        var lengths = MathF.Sqrt(one.LengthSquared() * other.LengthSquared());
        return lengths < 1e-12f ? 0f : MathF.Acos(Math.Clamp(Vector3.Dot(one, other) / lengths, -1f, 1f)) / Degree;
    }

    /// <summary>The degrees by which one rotation has to turn to become the other.</summary>
    public static float Between(Quaternion one, Quaternion other) =>
        2f * MathF.Acos(MathF.Min(MathF.Abs(Quaternion.Dot(one, other)), 1f)) / Degree;

    /// <summary>The rotation whose z axis points along the direction, upright.</summary>
    public static Quaternion Look(Vector3 direction)
    {
        if (direction.LengthSquared() < 1e-12f)
        {
            return Quaternion.Identity;
        }

        var yaw = MathF.Atan2(direction.X, direction.Z);
        var flat = MathF.Sqrt((direction.X * direction.X) + (direction.Z * direction.Z));
        return Quaternion.CreateFromYawPitchRoll(yaw, -MathF.Atan2(direction.Y, flat), 0f);
    }
}

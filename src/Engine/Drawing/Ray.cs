using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>A line that starts at a point; its direction is one metre long.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + (Direction * distance);

    /// <summary>Where the ray goes through a level height, or none when it never gets there.</summary>
    public Vector3? AtHeight(float height)
    {
        var distance = (height - Origin.Y) / Direction.Y;
        return distance >= 0 && float.IsFinite(distance) ? At(distance) : null;
    }
}

/*
 * Tests spheres and boxes against six planes that Set has to write beforehand. A shape is refused
 * as soon as it lies wholly behind one plane, so one near a corner can pass though it is outside.
 */
using System.Numerics;

namespace Gatehouse.Engine.Drawing;

/// <summary>The space that a view covers.</summary>
public sealed class Frustum
{
    private readonly Plane[] _planes = new Plane[6];

    public void Set(in View view) => view.WritePlanes(_planes);

    public bool Sees(Vector3 middle, float radius)
    {
        foreach (ref readonly var plane in _planes.AsSpan())
        {
            if (Plane.DotCoordinate(plane, middle) < -radius)
            {
                return false;
            }
        }

        return true;
    }

    public bool Sees(in Box box)
    {
        var (middle, half) = (box.Middle, box.Size / 2);
        foreach (ref readonly var plane in _planes.AsSpan())
        {
            // The right side is the box's reach along the normal: half (1, 2, 3) and normal (0, 1,
            // 0) give 2, so a middle at -1.5 still counts as seen.
            if (Plane.DotCoordinate(plane, middle) < -Vector3.Dot(Vector3.Abs(plane.Normal), half))
            {
                return false;
            }
        }

        return true;
    }
}

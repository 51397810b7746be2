using System.Numerics;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>A corner as the graphics driver reads it.</summary>
/// <param name="Position">In the world, or in the model's part.</param>
/// <param name="Color">The surface's own colour.</param>
/// <param name="Normal">Where the surface looks.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct Vertex(Vector3 Position, Color Color, PackedNormal Normal)
{
    public const int Size = 20;
}

/// <summary>A direction in three bytes; the fourth says which part of its model a corner belongs to, or that it glows.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct PackedNormal(sbyte X, sbyte Y, sbyte Z, sbyte Extra)
{
    private const float Most = 127f;

    public PackedNormal(Vector3 normal, sbyte extra)
        : this((sbyte)(normal.X * Most), (sbyte)(normal.Y * Most), (sbyte)(normal.Z * Most), extra)
    {
    }

    public Vector3 Direction => new Vector3(X, Y, Z) / Most;
}

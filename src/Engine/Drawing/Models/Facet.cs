using System.Numerics;

namespace Gatehouse.Engine.Drawing.Models;

/// <summary>How a surface answers the light.</summary>
public enum Surface
{
    Matt,

    /// <summary>Keeps its full colour in the dark: bulbs, screens, flames.</summary>
    Glow,

    /// <summary>Adds its colour to what lies behind and fades from its first corner outwards: pools of light.</summary>
    Light,
}

/// <summary>One flat triangle of a model. Seen from outside, its corners go round clockwise.</summary>
public readonly record struct Facet(Vector3 A, Vector3 B, Vector3 C, Color Color, Surface Surface = Surface.Matt)
{
    public Box Bounds => new(Vector3.Min(Vector3.Min(A, B), C), Vector3.Max(Vector3.Max(A, B), C));

    public Vector3 Normal => Vector3.Normalize(Vector3.Cross(B - A, C - A));

    /// <summary>The same triangle elsewhere; a mirroring matrix keeps its outside outside.</summary>
    public Facet Transform(in Matrix4x4 matrix, bool mirrors)
    {
        var (a, b, c) = (Vector3.Transform(A, matrix), Vector3.Transform(B, matrix), Vector3.Transform(C, matrix));
        return mirrors ? this with { A = a, B = c, C = b } : this with { A = a, B = b, C = c };
    }
}

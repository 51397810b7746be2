using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>A corner of a triangle: pixels from the middle of its canvas, a point of the atlas, a colour times its alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct Vertex(float X, float Y, float U, float V, Color Color)
{
    public const int Size = 20;
}

/// <summary>The triangles of one canvas. They stay until something on it changes.</summary>
internal sealed class Mesh
{
    private Vertex[] _vertices = [];

    public int Count { get; private set; }

    public ReadOnlySpan<Vertex> Vertices => _vertices.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (Count + 6 > _vertices.Length)
        {
            Array.Resize(ref _vertices, Math.Max(384, _vertices.Length * 2));
        }

        var added = _vertices.AsSpan(Count, 6);
        (added[0], added[1], added[2]) = (a, b, c);
        (added[3], added[4], added[5]) = (a, c, d);
        Count += 6;
    }
}

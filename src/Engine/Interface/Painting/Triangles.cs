using System.Numerics;
using System.Runtime.InteropServices;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>A corner of a triangle: pixels from the middle of its canvas, a point of the atlas, a colour times its alpha.</summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct Corner(float X, float Y, float U, float V, Color Color)
{
    public const int Size = 20;
}

/// <summary>What a canvas looks like. It stays until something on it changes.</summary>
internal sealed class Triangles
{
    private const int FirstRoom = 384;

    private Corner[] _corners = [];
    private int _count;

    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, _count);

    public void Clear() => _count = 0;

    /// <summary>Adds a rectangle by its corners, one after the other around it.</summary>
    public void Add(in Corner a, in Corner b, in Corner c, in Corner d)
    {
        var added = Grow(6);
        (added[0], added[1], added[2]) = (a, b, c);
        (added[3], added[4], added[5]) = (a, c, d);
    }

    /// <summary>Adds what somebody else drew, moved and zoomed.</summary>
    public void Add(Triangles others, Vector2 place, float zoom)
    {
        var corners = others.Corners;
        var added = Grow(corners.Length);
        for (var i = 0; i < corners.Length; i++)
        {
            added[i] = corners[i] with { X = (corners[i].X * zoom) + place.X, Y = (corners[i].Y * zoom) + place.Y };
        }
    }

    private Span<Corner> Grow(int count)
    {
        if (_count + count > _corners.Length)
        {
            Array.Resize(ref _corners, Math.Max(FirstRoom, Math.Max(_count + count, _corners.Length * 2)));
        }

        _count += count;
        return _corners.AsSpan(_count - count, count);
    }
}

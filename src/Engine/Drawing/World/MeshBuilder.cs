/*
 * Gathers the corners and triangles of many pieces in world space, so that one buffer can hold
 * them all. Add moves a piece to its place and sorts its triangles into three lists by thinness;
 * Fill joins these lists and tells the buffer where the first two end. The arrays only grow and
 * are used again after Clear, which must come before the next batch.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Collects placed pieces and hands them to the driver together, the thinnest surfaces last.</summary>
internal sealed class MeshBuilder
{
    // Nobody looks up from below the floor.
    private const sbyte Downwards = -124;

    /// <summary>
    /// Thick, thin and thinnest triangles, three indices each; _indexCounts says how much of each
    /// list is in use.
    /// </summary>
    private readonly ushort[][] _indices = [new ushort[2048], new ushort[256], new ushort[256]];
    private readonly int[] _indexCounts = new int[3];
    private Vertex[] _vertices = new Vertex[1024];
    private int _vertexCount;

    /// <summary>Surfaces thinner than this, in metres, come second and third.</summary>
    public static ReadOnlySpan<float> Thin => [0.08f, 0.035f];

    public bool IsEmpty => _indexCounts.AsSpan().IndexOfAnyExcept(0) < 0;

    public void Clear()
    {
        _vertexCount = 0;
        Array.Clear(_indexCounts);
    }

    public bool HasRoomFor(int vertices) => _vertexCount + vertices <= MeshBuffer.MostVertices;

    /// <summary>Adds a piece at its place in the world.</summary>
    /// <param name="mesh">Its corners.</param>
    /// <param name="place">Where it stands.</param>
    /// <param name="material">A look over its own colours.</param>
    /// <param name="sorts">Puts thin surfaces last, which is worth its time for what stays.</param>
    public void Add((Vertex[] Vertices, ushort[] Indices) mesh, in Matrix4x4 place, Material? material, bool sorts)
    {
        // A piece without room is left out silently, so whoever must not lose one asks HasRoomFor
        // first.
        if (mesh.Indices.Length == 0 || !HasRoomFor(mesh.Vertices.Length))
        {
            return;
        }

        Grow(ref _vertices, _vertexCount + mesh.Vertices.Length);
        // Mirroring turns the order of a triangle's corners around, so the second and third are
        // swapped below to keep its front in front.
        var mirrors = place.GetDeterminant() < 0;
        var turn = NormalTurn(place);
        var first = _vertexCount;
        foreach (ref readonly var vertex in mesh.Vertices.AsSpan())
        {
            var normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal.Direction, turn));
            _vertices[_vertexCount++] = new Vertex(
                Vector3.Transform(vertex.Position, place),
                material is null ? vertex.Color : material.Paint(vertex.Color),
                new PackedNormal(normal, vertex.Normal.Extra));
        }

        for (var i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (first + mesh.Indices[i], first + mesh.Indices[i + (mirrors ? 2 : 1)], first + mesh.Indices[i + (mirrors ? 1 : 2)]);
            // Only the first corner's normal decides. The corners of a dropped triangle stay among
            // the vertices and still take up room.
            if (_vertices[a].Normal.Y > Downwards)
            {
                AddTriangle(sorts ? ThinnessOf(a, b, c) : 0, a, b, c);
            }
        }
    }

    public void Fill(MeshBuffer buffer)
    {
        var (thick, thin) = (_indexCounts[0], _indexCounts[1]);
        var all = thick + thin + _indexCounts[2];
        // The other two lists are appended behind the thick one, whose own count stays as it is.
        // With 300, 60 and 30 indices the buffer gets 390, and the marks are 300 and 360.
        Grow(ref _indices[0], all);
        _indices[1].AsSpan(0, thin).CopyTo(_indices[0].AsSpan(thick));
        _indices[2].AsSpan(0, _indexCounts[2]).CopyTo(_indices[0].AsSpan(thick + thin));
        buffer.Fill(_vertices.AsSpan(0, _vertexCount), _indices[0].AsSpan(0, all));
        (buffer.ThickCount, buffer.MiddleCount) = (thick, thick + thin);
    }

    private void AddTriangle(int thinness, int a, int b, int c)
    {
        // A reference into _indexCounts, so the addition at the end is kept there.
        ref var count = ref _indexCounts[thinness];
        Grow(ref _indices[thinness], count + 3);
        var indices = _indices[thinness];
        (indices[count], indices[count + 1], indices[count + 2]) = ((ushort)a, (ushort)b, (ushort)c);
        count += 3;
    }

    private int ThinnessOf(int a, int b, int c)
    {
        var (ab, ac) = (_vertices[b].Position - _vertices[a].Position, _vertices[c].Position - _vertices[a].Position);
        var longest = MathF.Sqrt(MathF.Max((ac - ab).LengthSquared(), MathF.Max(ab.LengthSquared(), ac.LengthSquared())));
        // Twice the area over the longest side is the smallest height. A right triangle with sides
        // of 1 m and 0.05 m has nearly 0.05 and goes into the second list; one without area gets 0
        // and goes into the third.
        var height = Vector3.Cross(ab, ac).Length() / MathF.Max(longest, 1e-6f);
        return height < Thin[1] ? 2 : height < Thin[0] ? 1 : 0;
    }

    // What is stretched along an axis has flatter normals along it.
    private static Matrix4x4 NormalTurn(in Matrix4x4 place)
    {
        // Each axis is divided by its squared length, which turns a stretch by 2 into one by 0.5
        // and keeps the direction. The lower bound avoids dividing by zero when an axis is
        // flattened.
        var (x, y, z) = (new Vector3(place.M11, place.M12, place.M13), new Vector3(place.M21, place.M22, place.M23), new Vector3(place.M31, place.M32, place.M33));
        x /= Math.Max(x.LengthSquared(), 1e-8f);
        y /= Math.Max(y.LengthSquared(), 1e-8f);
        z /= Math.Max(z.LengthSquared(), 1e-8f);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }

    private static void Grow<T>(ref T[] array, int length)
    {
        if (length > array.Length)
        {
            // Doubling at least keeps copying rare while triangles come one by one, and what is
            // already there is kept.
            Array.Resize(ref array, Math.Max(length, array.Length * 2));
        }
    }
}

using System.Numerics;
using Gatehouse.Engine.Drawing.Models;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Collects placed pieces and hands them to the driver together.</summary>
internal sealed class MeshBuilder
{
    // Nobody looks up from below the floor.
    private const sbyte Downwards = -124;

    private Vertex[] _vertices = new Vertex[1024];
    private ushort[] _indices = new ushort[2048];
    private int _vertexCount;
    private int _indexCount;

    public bool IsEmpty => _indexCount == 0;

    public void Clear() => (_vertexCount, _indexCount) = (0, 0);

    public bool HasRoomFor(int vertices) => _vertexCount + vertices <= MeshBuffer.MostVertices;

    /// <summary>Adds a piece at its place in the world.</summary>
    public void Add((Vertex[] Vertices, ushort[] Indices) mesh, in Matrix4x4 place, Material? material)
    {
        if (mesh.Indices.Length == 0 || !HasRoomFor(mesh.Vertices.Length))
        {
            return;
        }

        Grow(ref _vertices, _vertexCount + mesh.Vertices.Length);
        Grow(ref _indices, _indexCount + mesh.Indices.Length);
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
            if (_vertices[first + mesh.Indices[i]].Normal.Y > Downwards)
            {
                var (b, c) = mirrors ? (i + 2, i + 1) : (i + 1, i + 2);
                _indices[_indexCount++] = (ushort)(first + mesh.Indices[i]);
                _indices[_indexCount++] = (ushort)(first + mesh.Indices[b]);
                _indices[_indexCount++] = (ushort)(first + mesh.Indices[c]);
            }
        }
    }

    public void Fill(MeshBuffer buffer) => buffer.Fill(_vertices.AsSpan(0, _vertexCount), _indices.AsSpan(0, _indexCount));

    // What is stretched along an axis has flatter normals along it.
    private static Matrix4x4 NormalTurn(in Matrix4x4 place)
    {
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
            Array.Resize(ref array, Math.Max(length, array.Length * 2));
        }
    }
}

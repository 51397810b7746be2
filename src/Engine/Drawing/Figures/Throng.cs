using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.Figures;

/// <summary>A box that moves with a limb: what is left of a chest or a head far away.</summary>
/// <param name="Limb">Its lower corners follow this limb ...</param>
/// <param name="TopLimb">... and its upper ones this.</param>
/// <param name="Bounds">Where it stands in the body at rest.</param>
/// <param name="Sides">The colour of its sides.</param>
/// <param name="Top">The colour of its top, or none where another box covers it.</param>
internal sealed record LimbBox(int Limb, int TopLimb, Box Bounds, Color Sides, Color? Top);

/// <summary>Thousands of people as boxes in a few meshes: with so few triangles each, a copy would cost more than its triangles.</summary>
internal sealed class Throng : IDisposable
{
    private const int CornersPerBox = 20;
    private const int IndicesPerBox = 30;
    private const int BoxesPerMesh = MeshBuffer.MostVertices / CornersPerBox;

    private readonly List<MeshBuffer> _meshes = [];
    private readonly Vertex[] _vertices = new Vertex[BoxesPerMesh * CornersPerBox];
    private readonly ushort[] _indices = new ushort[BoxesPerMesh * IndicesPerBox];
    private Vector3 _eye;
    private int _vertexCount;
    private int _indexCount;
    private int _used;

    /// <param name="eye">Sides that look away from here are left out.</param>
    public void Begin(Vector3 eye) => (_eye, _vertexCount, _indexCount, _used) = (eye, 0, 0, 0);

    public void Add(LimbBox box, in Placement lower, in Placement upper)
    {
        if (_vertexCount + CornersPerBox > _vertices.Length)
        {
            Send();
        }

        var (min, size) = (box.Bounds.Min, box.Bounds.Size);
        var (x, z) = (lower.X * size.X, lower.Z * size.Z);
        var foot = lower.Of(min);
        var (topX, topZ) = (upper.X * size.X, upper.Z * size.Z);
        var top = upper.Of(min with { Y = box.Bounds.Max.Y });
        if (box.Top is { } color)
        {
            AddSide(top, topZ, topX, upper.Y, color);
        }

        AddWall(foot, top, x, topX, -lower.Z, box.Sides);
        AddWall(foot + x, top + topX, z, topZ, lower.X, box.Sides);
        AddWall(foot + x + z, top + topX + topZ, -x, -topX, lower.Z, box.Sides);
        AddWall(foot + z, top + topZ, -z, -topZ, -lower.X, box.Sides);
    }

    public void Send()
    {
        if (_used == _meshes.Count)
        {
            _meshes.Add(new MeshBuffer(changes: true));
        }

        _meshes[_used++].Fill(_vertices.AsSpan(0, _vertexCount), _indices.AsSpan(0, _indexCount));
        (_vertexCount, _indexCount) = (0, 0);
    }

    public void Draw()
    {
        for (var i = 0; i < _used; i++)
        {
            if (_meshes[i].Count > 0)
            {
                // While others fill these triangles, this thread goes on with the corners of the next.
                _meshes[i].Draw();
                Driver.Begin();
            }
        }
    }

    public void Dispose()
    {
        foreach (var mesh in _meshes)
        {
            mesh.Dispose();
        }
    }

    private void AddWall(Vector3 foot, Vector3 top, Vector3 along, Vector3 topAlong, Vector3 normal, Color color)
    {
        if (Vector3.Dot(_eye - foot, normal) > 0)
        {
            AddCorners(foot, top, top + topAlong, foot + along, normal, color);
        }
    }

    private void AddSide(Vector3 corner, Vector3 one, Vector3 other, Vector3 normal, Color color)
    {
        if (Vector3.Dot(_eye - corner, normal) > 0)
        {
            AddCorners(corner, corner + one, corner + one + other, corner + other, normal, color);
        }
    }

    private void AddCorners(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 normal, Color color)
    {
        var packed = new PackedNormal(normal, 0);
        var first = _vertexCount;
        _vertices[first] = new Vertex(a, color, packed);
        _vertices[first + 1] = new Vertex(b, color, packed);
        _vertices[first + 2] = new Vertex(c, color, packed);
        _vertices[first + 3] = new Vertex(d, color, packed);
        _vertexCount += 4;
        var indices = _indices.AsSpan(_indexCount, 6);
        (indices[0], indices[1], indices[2]) = ((ushort)first, (ushort)(first + 1), (ushort)(first + 2));
        (indices[3], indices[4], indices[5]) = ((ushort)first, (ushort)(first + 2), (ushort)(first + 3));
        _indexCount += 6;
    }
}

/// <summary>Where a limb is in the world: its three directions, each as long as the body is tall for its kind, and its start.</summary>
internal readonly struct Placement
{
    public Placement(ReadOnlySpan<Vector4> limb, Vector4 place, Vector2 ahead)
    {
        var x = ((limb[0] * ahead.Y) + (limb[2] * ahead.X)) * place.W;
        var y = limb[1] * place.W;
        var z = ((limb[2] * ahead.Y) - (limb[0] * ahead.X)) * place.W;
        X = new Vector3(x.X, y.X, z.X);
        Y = new Vector3(x.Y, y.Y, z.Y);
        Z = new Vector3(x.Z, y.Z, z.Z);
        Start = new Vector3(x.W, y.W, z.W) + new Vector3(place.X, place.Y, place.Z);
    }

    public Vector3 X { get; }

    public Vector3 Y { get; }

    public Vector3 Z { get; }

    public Vector3 Start { get; }

    public Vector3 Of(Vector3 point) => Start + (X * point.X) + (Y * point.Y) + (Z * point.Z);
}

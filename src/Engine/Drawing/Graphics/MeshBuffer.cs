using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Triangles that the graphics driver holds.</summary>
internal sealed unsafe class MeshBuffer : IDisposable
{
    /// <summary>As many corners as the indices can name.</summary>
    public const int MostVertices = ushort.MaxValue;

    private const int FloatType = 0x1406;
    private const int UnsignedByteType = 0x1401;
    private const int ByteType = 0x1400;

    private readonly uint _array = Rlgl.LoadVertexArray();
    private readonly bool _changes;
    private uint _vertices;
    private uint _indices;
    private int _vertexRoom;
    private int _indexRoom;
    private int _count;

    /// <param name="changes">Filled anew in most frames.</param>
    public MeshBuffer(bool changes = false) => _changes = changes;

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        _count = indices.Length;
        if (_count == 0)
        {
            return;
        }

        if (vertices.Length > _vertexRoom || indices.Length > _indexRoom)
        {
            Make(vertices.Length, indices.Length);
        }

        fixed (Vertex* first = vertices)
        {
            Rlgl.UpdateVertexBuffer(_vertices, first, vertices.Length * Vertex.Size, 0);
        }

        Rlgl.EnableVertexArray(_array);
        fixed (ushort* first = indices)
        {
            Rlgl.UpdateVertexBufferElements(_indices, first, indices.Length * sizeof(ushort), 0);
        }

        Rlgl.DisableVertexArray();
    }

    public void Draw()
    {
        if (_count > 0)
        {
            Rlgl.EnableVertexArray(_array);
            Rlgl.DrawVertexArrayElements(0, _count, null);
        }
    }

    public void Dispose()
    {
        Unload();
        Rlgl.UnloadVertexArray(_array);
    }

    private void Make(int vertices, int indices)
    {
        Unload();

        // A little room to grow spares a new buffer for each new piece.
        _vertexRoom = vertices + (vertices / 4);
        _indexRoom = indices + (indices / 4);
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, _vertexRoom * Vertex.Size, _changes);
        SetAttribute(0, 3, FloatType, false, 0);
        SetAttribute(1, 4, UnsignedByteType, true, 12);
        SetAttribute(2, 4, ByteType, false, 16);
        _indices = Rlgl.LoadVertexBufferElement(null, _indexRoom * sizeof(ushort), _changes);
        Rlgl.DisableVertexArray();
    }

    private static void SetAttribute(uint index, int numbers, int type, bool toOne, int offset)
    {
        Rlgl.SetVertexAttribute(index, numbers, type, toOne, Vertex.Size, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    private void Unload()
    {
        if (_vertexRoom > 0)
        {
            Rlgl.UnloadVertexBuffer(_vertices);
            Rlgl.UnloadVertexBuffer(_indices);
            _vertexRoom = 0;
        }
    }
}

/*
 * Keeps corners, indices and, if wanted, vectors for each copy in driver buffers under one vertex
 * array, and draws from them. Fill comes before Draw; DrawInstances needs FillInstances as well.
 * Buffers stay while new data fits and are replaced by larger ones otherwise, so the counts say
 * what is drawn and the rooms say what would fit.
 */
using System.Numerics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Triangles that the graphics driver holds.</summary>
internal sealed unsafe class MeshBuffer : IDisposable
{
    /// <summary>As many corners as the indices can name.</summary>
    public const int MostVertices = ushort.MaxValue;

    private const int FirstInstanceAttribute = 3;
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
    private uint _instances;
    private int _instanceRoom;
    private int _instanceCount;

    /// <param name="changes">Filled anew in most frames.</param>
    public MeshBuffer(bool changes = false) => _changes = changes;

    public int Count => _count;

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        _count = indices.Length;
        // An empty fill only sets the count: nothing is drawn, and the buffers stay for the next
        // fill.
        if (_count == 0)
        {
            return;
        }

        // One room that is too small replaces both buffers, because Make unloads and creates them
        // as a pair.
        if (vertices.Length > _vertexRoom || indices.Length > _indexRoom)
        {
            Make(vertices.Length, indices.Length);
        }

        fixed (Vertex* first = vertices)
        {
            Rlgl.UpdateVertexBuffer(_vertices, first, vertices.Length * Vertex.Size, 0);
        }

        // The driver notes the index buffer in whichever vertex array is bound, so this one is
        // bound first; otherwise the upload could change another mesh's indices.
        Rlgl.EnableVertexArray(_array);
        fixed (ushort* first = indices)
        {
            Rlgl.UpdateVertexBufferElements(_indices, first, indices.Length * sizeof(ushort), 0);
        }

        Rlgl.DisableVertexArray();
    }

    /// <summary>The first so many indices belong to surfaces that are not thin ...</summary>
    public int ThickCount { get; set; }

    /// <summary>... and so many to all but the thinnest.</summary>
    public int MiddleCount { get; set; }

    public void Draw() => Draw(_count);

    /// <summary>Draws only the first so many indices.</summary>
    public void Draw(int count)
    {
        if (count > 0)
        {
            Rlgl.EnableVertexArray(_array);
            Rlgl.DrawVertexArrayElements(0, count, null);
            Drawn.Add(count);
        }
    }

    /// <summary>Takes what differs from one copy of the mesh to the next: so many vectors each, from attribute 3 on.</summary>
    public void FillInstances(ReadOnlySpan<Vector4> vectors, int vectorsEach)
    {
        // Whole copies only: 10 vectors at 4 each give 2.
        _instanceCount = vectors.Length / vectorsEach;
        if (_instanceCount == 0)
        {
            return;
        }

        if (vectors.Length > _instanceRoom)
        {
            UnloadInstances();
            // The room counts vectors, not bytes, with half as many again to grow: 100 make room
            // for 150.
            _instanceRoom = vectors.Length + (vectors.Length / 2);
            Rlgl.EnableVertexArray(_array);
            _instances = Rlgl.LoadVertexBuffer(null, _instanceRoom * sizeof(Vector4), true);
            for (var i = 0; i < vectorsEach; i++)
            {
                // The layout is set only when the buffer is made, so later calls that still fit
                // must pass the same vectorsEach.
                var index = (uint)(FirstInstanceAttribute + i);
                Rlgl.SetVertexAttribute(index, 4, FloatType, false, vectorsEach * sizeof(Vector4), i * sizeof(Vector4));
                Rlgl.EnableVertexAttribute(index);
                // With a divisor of 1 the attribute moves on once for each copy instead of once
                // for each corner.
                Rlgl.SetVertexAttributeDivisor(index, 1);
            }

            Rlgl.DisableVertexArray();
        }

        fixed (Vector4* first = vectors)
        {
            Rlgl.UpdateVertexBuffer(_instances, first, vectors.Length * sizeof(Vector4), 0);
        }
    }

    public void DrawInstances()
    {
        if (_count > 0 && _instanceCount > 0)
        {
            Rlgl.EnableVertexArray(_array);
            Rlgl.DrawVertexArrayElementsInstanced(0, _count, null, _instanceCount);
            Drawn.Add(_count, _instanceCount);
        }
    }

    public void Dispose()
    {
        Unload();
        UnloadInstances();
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
        // The offsets follow the fields of Vertex: 12 bytes of position, 4 of colour, 4 of normal,
        // together 20. Colour bytes reach the shader as 0 to 1, while normal bytes keep their
        // whole values, so the shader has to scale them.
        SetAttribute(0, 3, FloatType, false, 0);
        SetAttribute(1, 4, UnsignedByteType, true, 12);
        SetAttribute(2, 4, ByteType, false, 16);
        // Loaded while the vertex array is bound, so that the array remembers it for drawing.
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
        // A room above 0 means that the pair exists; setting it back to 0 keeps a second call from
        // unloading it again.
        if (_vertexRoom > 0)
        {
            Rlgl.UnloadVertexBuffer(_vertices);
            Rlgl.UnloadVertexBuffer(_indices);
            _vertexRoom = 0;
        }
    }

    private void UnloadInstances()
    {
        if (_instanceRoom > 0)
        {
            Rlgl.UnloadVertexBuffer(_instances);
            _instanceRoom = 0;
        }
    }
}

/*
 * Keeps a vertex array and its buffer on the graphics card and draws the corners last given to
 * Fill as plain triangles. Fill reuses the buffer while the corners fit and replaces both objects
 * when they do not; Draw then takes as many corners as Count says. The calls need the thread that
 * owns the graphics context.
 */
using Gatehouse.Engine.Drawing.Graphics;
using Raylib_cs;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>A canvas's triangles in the memory of the graphics card.</summary>
internal sealed class TriangleBuffer : IDisposable
{
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    // Where the library's own shader expects place, texture and colour.
    private const int PlaceAttribute = 0;
    private const int TextureAttribute = 1;
    private const int ColorAttribute = 3;

    private uint _array;
    private uint _buffer;
    private int _room;

    public int Count { get; private set; }

    public unsafe void Fill(ReadOnlySpan<Corner> corners)
    {
        Count = corners.Length;
        if (Count == 0)
        {
            return;
        }

        if (Count > _room)
        {
            Dispose();
            // Half as much again, so that a slowly growing canvas does not need a new buffer each
            // time: 400 corners make room for 600.
            _room = Count * 3 / 2;
            _array = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(_array);
            _buffer = Rlgl.LoadVertexBuffer(null, _room * Corner.Size, true);
            // The array remembers these settings, so Draw only has to enable it. The offsets
            // follow Corner: two floats of place, two of texture from byte 8, four colour bytes
            // from 16.
            SetAttribute(PlaceAttribute, 2, Float, false, 0);
            SetAttribute(TextureAttribute, 2, Float, false, 8);
            SetAttribute(ColorAttribute, 4, UnsignedByte, true, 16);
            Rlgl.DisableVertexArray();
        }

        fixed (Corner* first = corners)
        {
            Rlgl.UpdateVertexBuffer(_buffer, first, Count * Corner.Size, 0);
        }
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArray(0, Count);
        Drawn.Add(Count);
        Rlgl.DisableVertexArray();
    }

    public void Dispose()
    {
        if (_array != 0)
        {
            Rlgl.UnloadVertexArray(_array);
            Rlgl.UnloadVertexBuffer(_buffer);
            _array = 0;
        }
    }

    private static void SetAttribute(uint index, int count, int type, bool isNormalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, count, type, isNormalised, Corner.Size, offset);
        Rlgl.EnableVertexAttribute(index);
    }
}

/*
 * Holds a square frame with depths only, which can be read as a texture after drawing. Begin makes
 * it at first use, then directs drawing to it and clears it, so Texture is 0 until then.
 */
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>How far the sun's light gets, as a picture taken from the sun.</summary>
internal sealed class ShadowMap : IDisposable
{
    public const int Size = 2048;

    private uint _frame;

    public uint Texture { get; private set; }

    public void Begin()
    {
        if (_frame == 0)
        {
            Make();
        }

        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
    }

    public void Dispose()
    {
        if (_frame != 0)
        {
            Rlgl.UnloadFramebuffer(_frame);
            Rlgl.UnloadTexture(Texture);
        }
    }

    private void Make()
    {
        _frame = Rlgl.LoadFramebuffer();
        // False asks for a texture instead of a renderbuffer, so that shaders can sample the
        // depths.
        Texture = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}

using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>How far the sun's light gets, as a picture taken from the sun.</summary>
internal sealed class ShadowMap : IDisposable
{
    public const int Size = 2048;

    private readonly uint _frame = Rlgl.LoadFramebuffer();

    public ShadowMap()
    {
        Texture = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }

    public uint Texture { get; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.ClearScreenBuffers();
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(Texture);
    }
}

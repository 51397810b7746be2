using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>A picture in the driver's memory that can be drawn on and then shown.</summary>
/// <param name="samples">With more than one, each pixel becomes the mean of so many when another picture takes this one over, which is all it serves for.</param>
internal sealed partial class RenderTarget(int samples = 1) : IDisposable
{
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int Linear = 0x2601;
    private const int WrapAcross = 0x2802;
    private const int WrapUp = 0x2803;
    private const int ClampToEdge = 0x812F;
    private const uint ReadFrame = 0x8CA8;
    private const int ColorAndDepth = 0x4000 | 0x0100;

    // Pictures can only take each other over when their depths have the same format: the one that the library chooses.
    private const uint DepthFormat = 0x1902;
    private const uint ColorFormat = 0x8058;

    private uint _frame;
    private uint _color;

    public int Width { get; private set; }

    public int Height { get; private set; }

    public uint Texture { get; private set; }

    private bool IsSampled => samples > 1 && SampledBuffer.IsThere;

    /// <summary>Draws on this picture from now on.</summary>
    public void Begin(int width, int height)
    {
        if ((width, height) != (Width, Height))
        {
            Make(width, height);
        }

        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Draws on a picture from now on, or on the window where there is none.</summary>
    public static void Begin(RenderTarget? target, int width, int height)
    {
        if (target is not null)
        {
            target.Begin(width, height);
            return;
        }

        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Takes over another picture of the same size with its depths, and is drawn on from now on.</summary>
    public void Begin(RenderTarget from)
    {
        Begin(from.Width, from.Height);
        Rlgl.BindFramebuffer(ReadFrame, from._frame);
        Blit(0, 0, Width, Height, 0, 0, Width, Height, ColorAndDepth);
    }

    /// <summary>Fills what is drawn on with one colour, as far away as can be.</summary>
    public static void Clear(Vector3 color)
    {
        Rlgl.ClearColor((byte)(color.X * 255), (byte)(color.Y * 255), (byte)(color.Z * 255), 255);
        Rlgl.ClearScreenBuffers();
    }

    public void Dispose()
    {
        if (Width > 0)
        {
            Rlgl.UnloadFramebuffer(_frame);
            if (IsSampled)
            {
                SampledBuffer.Unload(_color);
            }

            Rlgl.UnloadTexture(Texture);
            Width = 0;
        }
    }

    // The library's own binding lacks the parameters.
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int parts);

    private unsafe void Make(int width, int height)
    {
        Dispose();
        (Width, Height) = (width, height);
        _frame = Rlgl.LoadFramebuffer();
        if (IsSampled)
        {
            _color = SampledBuffer.Make(width, height, samples, ColorFormat);
            Attach(_color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer);
            Attach(SampledBuffer.Make(width, height, samples, DepthFormat), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
            return;
        }

        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, MinFilter, Linear);
        Rlgl.TextureParameters(Texture, MagFilter, Linear);
        Rlgl.TextureParameters(Texture, WrapAcross, ClampToEdge);
        Rlgl.TextureParameters(Texture, WrapUp, ClampToEdge);
        Attach(Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D);
        Attach(Rlgl.LoadTextureDepth(width, height, useRenderBuffer: true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
    }

    private void Attach(uint part, FramebufferAttachType type, FramebufferAttachTextureType kind) =>
        Rlgl.FramebufferAttach(_frame, part, type, kind, 0);
}

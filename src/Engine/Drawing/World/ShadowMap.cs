using System.Numerics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>How far the sun's light gets in a part of the world, as a picture taken from the sun.</summary>
/// <remarks>Its edge stays empty: whatever lies outside is read from there, and so counts as lit.</remarks>
internal sealed class ShadowMap : IDisposable
{
    /// <summary>In pixels, along each side.</summary>
    public const int Size = 2048;
    private const float HighestCaster = 60f;

    private uint _frame;

    public uint Texture { get; private set; }

    public Box Area { get; private set; }

    /// <summary>The area as the sun sees it.</summary>
    public View Light { get; private set; }

    /// <summary>How much of the world one of its pixels covers, in metres.</summary>
    public float Texel { get; private set; }

    /// <summary>Empties the picture and draws on it from now on.</summary>
    public void Begin(in Box area, Vector3 sun)
    {
        if (_frame == 0)
        {
            Make();
        }

        var turn = Angles.Look(-sun);
        var seen = area.Transform(Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turn)));
        var (half, depth) = (seen.Size / 2, (seen.Size.Z / 2) + HighestCaster);
        var projection = Camera.ParallelProjection(half.X, half.Y, 0, depth * 2);
        Area = area;
        Light = new View(area.Middle + (sun * depth), turn, projection, new Vector2(Size));
        Texel = MathF.Max(seen.Size.X, seen.Size.Y) / Size;
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.ClearScreenBuffers();
        Continue();
    }

    /// <summary>Draws on it again.</summary>
    public void Continue()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Size, Size);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, Size - 2, Size - 2);
    }

    /// <summary>Draws elsewhere from now on.</summary>
    public static void End()
    {
        Rlgl.DisableScissorTest();
        Rlgl.DisableFramebuffer();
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
        Texture = Rlgl.LoadTextureDepth(Size, Size, false);
        Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}

using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>
/// The light on the floor, seen from above: soft shadows of all that stands still, and the pools of the lamps.
/// Floors cover most of the picture, and with this map one look tells each of their pixels how bright it is.
/// Whatever lies outside is read from its edge, which is in the sun and without lamps.
/// </summary>
internal sealed class FloorLight : IDisposable
{
    private const int Size = 1024;

    private readonly RenderTarget _map = new();
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _shadows = new(FullPicture.VertexCode, WorldShaders.FloorShadowFragment);
    private readonly ShaderProgram _lamps = new(WorldShaders.LampVertex, WorldShaders.FineFragment);

    /// <summary>The colour is that of the lamps, the opacity how much of the sun gets there.</summary>
    public uint Texture => _map.Texture;

    public void Draw(SunShadow sun, ModelPainter models)
    {
        _map.Begin(Size, Size);
        RenderTarget.Clear(Vector3.Zero);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, Size - 2, Size - 2);
        _shadows.Use();
        _shadows.SetTexture("sunDepth", 1, sun.Texture);
        _shadows.Set("toSun", sun.ToMap);
        _shadows.Set("area", sun.Area);
        _full.Draw();

        Rlgl.DisableDepthTest();
        Blending.Shine();
        _lamps.Use();
        _lamps.Set("area", sun.Area);
        models.DrawLamps();
        Blending.Off();
        Rlgl.EnableDepthTest();
        Rlgl.DisableScissorTest();
    }

    public void Dispose()
    {
        _map.Dispose();
        _full.Dispose();
        _shadows.Dispose();
        _lamps.Dispose();
    }
}

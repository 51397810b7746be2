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
    /// <summary>In pixels, along each side.</summary>
    public const int Size = 1024;

    // Room to move the view by night until the lamps are drawn again.
    private const float Spare = 0.3f;

    private readonly RenderTarget _map = new();
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _shadows = new(FullPicture.VertexCode, WorldShaders.FloorShadowFragment);
    private readonly ShaderProgram _lamps = new(WorldShaders.LampVertex, WorldShaders.FineFragment);
    private Box _area;
    private int _models;

    /// <summary>The colour is that of the lamps, the opacity how much of the sun gets there.</summary>
    public uint Texture => _map.Texture;

    /// <summary>The part of the world on the map: its middle (x, z) and one over its sides.</summary>
    public Vector4 Area => new(_area.Middle.X, _area.Middle.Z, 1 / _area.Size.X, 1 / _area.Size.Z);

    /// <summary>Follows new shadows. By night it also follows the view and new lamps at once: these are few, and a pool of light must neither end in the middle nor flicker.</summary>
    public void Refresh(SunShadow sun, bool hasNewShadows, bool isDark, ModelPainter models)
    {
        var area = hasNewShadows ? sun.Area : _area;
        if (isDark && area.With(sun.Seen) != area)
        {
            area = SunShadow.Around(sun.Seen, Spare);
        }

        if (hasNewShadows || area != _area || (isDark && models.Changes != _models))
        {
            (_area, _models) = (area, models.Changes);
            Draw(sun, models);
        }
    }

    public void Dispose()
    {
        _map.Dispose();
        _full.Dispose();
        _shadows.Dispose();
        _lamps.Dispose();
    }

    private void Draw(SunShadow sun, ModelPainter models)
    {
        _map.Begin(Size, Size);
        RenderTarget.Clear(Vector3.Zero);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(1, 1, Size - 2, Size - 2);
        _shadows.Use();
        _shadows.SetTexture("sunDepth", 1, sun.Texture);
        _shadows.Set("toSun", sun.ToMap);
        _shadows.Set("area", Area);
        _full.Draw();

        Rlgl.DisableDepthTest();
        Blending.Shine();
        _lamps.Use();
        _lamps.Set("area", Area);
        models.DrawLamps();
        Blending.Off();
        Rlgl.EnableDepthTest();
        Rlgl.DisableScissorTest();
    }
}

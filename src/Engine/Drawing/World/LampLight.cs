using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>The light of all lamps, seen from above: whatever stands in it is lit, floors, walls and people alike.</summary>
internal sealed class LampLight : IDisposable
{
    private const int Size = 512;

    private readonly RenderTarget _map = new();
    private readonly ShaderProgram _program = new(WorldShaders.LampVertex, WorldShaders.FineFragment);
    private int _changes = -1;
    private Vector4 _area;

    public uint Texture => _map.Texture;

    /// <summary>Draws the map anew when lamps came, went or move, or when another part of the world is looked at.</summary>
    /// <param name="area">The middle (x, z) and one over the width of what the map covers.</param>
    /// <param name="models">The lamps are parts of models.</param>
    public void Refresh(Vector4 area, ModelPainter models)
    {
        if (models.Changes == _changes && area == _area && !models.HasMovingLight)
        {
            return;
        }

        (_changes, _area) = (models.Changes, area);
        _map.Begin(Size, Size);
        RenderTarget.Clear(Vector3.Zero);
        Blending.Shine();
        _program.Use();
        _program.Set("area", area);
        models.DrawLight();
        Blending.Off();
    }

    public void Dispose()
    {
        _map.Dispose();
        _program.Dispose();
    }
}

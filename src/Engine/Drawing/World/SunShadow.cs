using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>The shadows of all that stands still, around the part of the world that is looked at.</summary>
/// <remarks>They are drawn anew only when something changed, the sun has moved on, or the view has left them.</remarks>
internal sealed class SunShadow : IDisposable
{
    private const float Reach = 120f;
    private const float Spare = 1.3f;

    private readonly ShadowMap _map = new();
    private readonly ShaderProgram _program = new(WorldShaders.DepthVertex, WorldShaders.DepthFragment);
    private readonly Frustum _light = new();
    private Vector3 _middle;
    private float _radius;
    private Vector3 _sun;
    private int _changes = -1;

    public uint Texture => _map.Texture;

    /// <summary>From the world to 0..1 across the map and into its depth.</summary>
    public Matrix4x4 ToMap { get; private set; }

    /// <summary>The middle (x, z) and one over the width of the part of the world that is looked at, with some to spare.</summary>
    public Vector4 Area => new(_middle.X, _middle.Z, 0.5f / _radius, 0);

    /// <summary>How much of the world one of its pixels covers, in metres.</summary>
    public float Texel => _radius * 2 / ShadowMap.Size;

    public void Refresh(in View view, Vector3 sun, ModelPainter models)
    {
        var (middle, radius) = SeenGround(view);
        var isCovered = Vector3.Distance(middle, _middle) + radius <= _radius && radius * Spare * 2 > _radius;
        if (isCovered && sun == _sun && models.Changes == _changes)
        {
            return;
        }

        if (!isCovered)
        {
            (_middle, _radius) = (middle, radius * Spare);
        }

        (_sun, _changes) = (sun, models.Changes);
        Draw(models);
    }

    public void Dispose()
    {
        _map.Dispose();
        _program.Dispose();
    }

    private static (Vector3 Middle, float Radius) SeenGround(in View view)
    {
        Span<Vector2> corners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
        Span<Vector3> points = stackalloc Vector3[4];
        var middle = Vector3.Zero;
        for (var i = 0; i < 4; i++)
        {
            var ray = view.RayThroughViewport(corners[i]);
            var point = ray.AtHeight(0) ?? ray.At(Reach);
            var away = point - ray.Origin;
            points[i] = away.Length() > Reach ? ray.Origin + (Vector3.Normalize(away) * Reach) : point;
            points[i].Y = 0;
            middle += points[i] / 4;
        }

        var radius = 0f;
        foreach (var point in points)
        {
            radius = Math.Max(radius, Vector3.Distance(point, middle));
        }

        return (middle, radius);
    }

    private void Draw(ModelPainter models)
    {
        var depth = _radius + 60;
        var projection = Camera.ParallelProjection(_radius, _radius, 0, depth * 2);
        var light = new View(_middle + (_sun * depth), Angles.Look(-_sun), projection, new Vector2(ShadowMap.Size));
        ToMap = light.ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        _light.Set(light);
        _map.Begin();
        _program.Use();
        _program.Set("toClip", light.ToClip);
        models.DrawCasters(_light);
        Rlgl.DisableFramebuffer();
    }
}

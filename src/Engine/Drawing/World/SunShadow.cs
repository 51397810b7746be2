using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>The shadows of all that stands still, around the part of the world that is looked at.</summary>
/// <remarks>They are drawn anew only when something changed, the sun has moved on, or the view has left them.</remarks>
internal sealed class SunShadow : IDisposable
{
    private const float Reach = 120f;

    // Room to move the view without new shadows, and the height up to which walls have them.
    private const float Spare = 0.12f;
    private const float Height = 5f;
    private const float HighestCaster = 60f;

    private readonly ShadowMap _map = new();
    private readonly ShaderProgram _program = new(WorldShaders.DepthVertex, WorldShaders.DepthFragment);
    private readonly Frustum _light = new();
    private Box _area;
    private Vector3 _sun;
    private int _changes = -1;

    public uint Texture => _map.Texture;

    /// <summary>From the world to 0..1 across the map and into its depth.</summary>
    public Matrix4x4 ToMap { get; private set; }

    /// <summary>The part of the world that is looked at, with some to spare: its middle (x, z) and one over its sides.</summary>
    public Vector4 Area => new(_area.Middle.X, _area.Middle.Z, 1 / _area.Size.X, 1 / _area.Size.Z);

    /// <summary>How much of the world one of its pixels covers, in metres.</summary>
    public float Texel { get; private set; }

    /// <summary>Answers whether the shadows were drawn anew.</summary>
    public bool Refresh(in View view, Vector3 sun, ModelPainter models)
    {
        var seen = SeenGround(view);
        var isCovered = _area.With(seen) == _area && seen.Size.X * 2 > _area.Size.X;
        if (isCovered && sun == _sun && models.Changes == _changes)
        {
            return false;
        }

        if (!isCovered)
        {
            var spare = (seen.Size * Spare) with { Y = 0 };
            _area = new Box(seen.Min - spare, seen.Max + spare);
        }

        (_sun, _changes) = (sun, models.Changes);
        Draw(models);
        return true;
    }

    public void Dispose()
    {
        _map.Dispose();
        _program.Dispose();
    }

    private static Box SeenGround(in View view)
    {
        var seen = default(Box?);
        for (var corner = 0; corner < 4; corner++)
        {
            var ray = view.RayThroughViewport(new Vector2(corner & 1, corner >> 1));
            var point = ray.AtHeight(0) ?? ray.At(Reach);
            var away = point - ray.Origin;
            point = away.Length() > Reach ? ray.Origin + (Vector3.Normalize(away) * Reach) : point;
            var place = new Box(point with { Y = 0 }, point with { Y = Height });
            seen = seen?.With(place) ?? place;
        }

        return seen!.Value;
    }

    private void Draw(ModelPainter models)
    {
        // The area as the sun sees it.
        var turn = Angles.Look(-_sun);
        var seen = _area.Transform(Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turn)));
        var (half, depth) = (seen.Size / 2, (seen.Size.Z / 2) + HighestCaster);
        var projection = Camera.ParallelProjection(half.X, half.Y, 0, depth * 2);
        var light = new View(_area.Middle + (_sun * depth), turn, projection, new Vector2(ShadowMap.Size));
        Texel = MathF.Max(seen.Size.X, seen.Size.Y) / ShadowMap.Size;
        ToMap = light.ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
        _light.Set(light);
        _map.Begin();
        _program.Use();
        _program.Set("toClip", light.ToClip);
        models.DrawCasters(_light);
        Rlgl.DisableFramebuffer();
    }
}

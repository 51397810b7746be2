using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>The shadows of all that stands still, around the part of the world that is looked at.</summary>
/// <remarks>
/// They are drawn anew only when something changed, the sun has moved on, or the view nears their edge: a few blocks in
/// each frame, so that none has much more to do than the others. Meanwhile the shadows before are shown.
/// </remarks>
internal sealed class SunShadow(CuttingPlanes cuts) : IDisposable
{
    private const int TrianglesPerFrame = 700;

    // While the view rests, little else is drawn, and whoever has just closed a room misses its neighbours' shadows.
    private const int TrianglesAtRest = 15_000;
    private const float Reach = 120f;

    // Room to move the view without new shadows, and what is left of it when new ones begin.
    private const float Spare = 0.12f;
    private const float LeastSpare = 0.04f;

    // So many pixels of the map are the least of which a shadow has an outline.
    private const float LeastPixels = 5f;

    // Up to here walls have shadows.
    private const float Height = 5f;

    private readonly ShaderProgram _program = new(WorldShaders.DepthVertex, WorldShaders.DepthFragment);
    private readonly Lazy<ShaderProgram> _cutProgram = new(() => new ShaderProgram(WorldShaders.Cut + WorldShaders.DepthVertex, WorldShaders.DepthFragment));
    private readonly Frustum _light = new();
    private ShadowMap _map = new();
    private ShadowMap _next = new();
    private Vector3 _sun;
    private Matrix4x4 _cuts;
    private int _models = -1;
    private int _world;
    private int _block;
    private bool _rests;
    private bool _isQuick;

    // Between two scenes nothing throws a shadow, and after it there are none to show: until the new one rests, all are drawn at once.
    private bool _isNewWorld = true;

    public uint Texture => _map.Texture;

    /// <summary>From the world to 0..1 across the map and into its depth.</summary>
    public Matrix4x4 ToMap { get; private set; }

    /// <summary>The ground that the view sees now.</summary>
    public Box Seen { get; private set; }

    /// <summary>The part of the world that has shadows: what was seen when they began, with some to spare.</summary>
    public Box Area => _map.Area;

    /// <summary>How much of the world one of its pixels covers, in metres.</summary>
    public float Texel => _map.Texel;

    /// <summary>Grows with each new map.</summary>
    public int Changes { get; private set; }

    /// <summary>No new map is on its way.</summary>
    public bool IsReady { get; private set; } = true;

    /// <summary>Answers whether new shadows are there.</summary>
    public bool Refresh(in View view, Vector3 sun, ModelPainter models)
    {
        var seen = SeenGround(view);
        var rested = _rests;
        _rests = seen == Seen;
        Seen = seen;
        var holds = Holds(seen);
        if (_world != models.Worlds)
        {
            // The shadows of the last one are as good as none.
            (_world, _isNewWorld, IsReady) = (models.Worlds, true, true);
        }

        if (IsReady && holds && sun == _sun && models.Changes == _models && cuts.ToDistances == _cuts)
        {
            _isNewWorld &= _block == 0;
            return false;
        }

        // A map that the view has left before it was done is begun anew.
        if (IsReady || (_rests && _next.Area.With(seen) != _next.Area))
        {
            (_sun, _models, _cuts, _block, IsReady) = (sun, models.Changes, cuts.ToDistances, 0, false);
            _next.Begin(holds ? _map.Area : Around(seen, Spare), sun);
            _light.Set(_next.Light);

            // A room often appears in the very frame in which a closing menu sets the view off.
            _isQuick = rested && holds;
        }
        else
        {
            _next.Continue();
        }

        var isCut = _cuts != default;
        var program = isCut ? _cutProgram.Value : _program;
        program.Use();
        program.Set("toClip", _next.Light.ToClip);
        if (isCut)
        {
            program.Set("cuts", _cuts);
            ClipDistances.Set(true);
        }

        var most = _isNewWorld ? int.MaxValue : _rests || _isQuick ? TrianglesAtRest : TrianglesPerFrame;
        IsReady = models.DrawCasters(_light, 1f / (_next.Texel * LeastPixels), ref _block, most);
        if (isCut)
        {
            ClipDistances.Set(false);
        }

        ShadowMap.End();
        if (IsReady)
        {
            (_map, _next) = (_next, _map);
            ToMap = _map.Light.ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);
            Changes++;
            _isNewWorld |= _block == 0;
        }

        return IsReady;
    }

    /// <summary>A part of the ground, with a share of its sides to spare around it.</summary>
    public static Box Around(in Box seen, float spare)
    {
        var more = (seen.Size * spare) with { Y = 0 };
        return new Box(seen.Min - more, seen.Max + more);
    }

    public void Dispose()
    {
        _map.Dispose();
        _next.Dispose();
        _program.Dispose();
        if (_cutProgram.IsValueCreated)
        {
            _cutProgram.Value.Dispose();
        }
    }

    // Seen from near, the old map would be coarse.
    private bool Holds(in Box seen) =>
        _map.Area.With(Around(seen, LeastSpare)) == _map.Area && seen.Size.X * 2 > _map.Area.Size.X;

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
}

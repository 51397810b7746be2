/*
 * Paints the main camera's view, then that of each active camera with a target texture. What
 * stands still comes first, then the shade of what moves, what moves itself, and last clear
 * surfaces, effects and lamplight. All of it lands on one canvas, which ShowCanvas smooths, sends
 * through the camera's effects and puts on the screen or the texture. Only a camera without a
 * target texture renews the shadows and the floor light and uses the kept picture; the others read
 * the same shadow map as it stands.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.Filters;
using Gatehouse.Engine.Drawing.Graphics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Draws the world as the main camera sees it.</summary>
public sealed class WorldPicture(Cameras cameras, Daylight daylight, ModelPainter models, FigurePainter figures, EffectPainter effects, CuttingPlanes cuts, IClock clock) : IPictureLayer, IDisposable
{
    private const float LampStrength = 2f;

    /// <summary>So many metres away, the air begins to cover things.</summary>
    private const float HazeStart = 60f;

    private const int CullFront = 0;
    private const int CullBack = 1;

    private readonly RenderTarget _canvas = new();
    private readonly KeptPicture _kept = new(daylight);
    /// <summary>
    /// The camera's effects take turns with these: one is read while the other is written.
    /// </summary>
    private readonly RenderTarget[] _shown = [new(), new()];
    private readonly Lazy<Filter> _copy = new(() => new Filter());
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _smooth = new(FullPicture.VertexCode, WorldShaders.SmoothFragment);
    private readonly SunShadow _shadow = new(cuts);
    private readonly FloorLight _floorLight = new();
    private readonly Frustum _frustum = new();
    private readonly WorldPrograms _wholePrograms = new();
    private readonly Lazy<WorldPrograms> _cutPrograms = new(() => new WorldPrograms(WorldShaders.Cut));

    private WorldPrograms _programs = null!;
    /// <summary>
    /// What the kept picture was painted from; it is out of date as soon as one member differs.
    /// </summary>
    private StillMoment _keptMoment;
    /// <summary>
    /// The view of the last DrawStill, whether or not that picture was kept.
    /// </summary>
    private Matrix4x4 _seen;
    private int _crowd;

    public int Order => 0;

    public void Draw()
    {
        if (cameras.Main is not { } main)
        {
            return;
        }

        // Raylib gathers its own shapes in a batch. They are sent off before the state changes, or
        // they would be drawn later with the wrong settings.
        Rlgl.DrawRenderBatchActive();
        _programs = cuts.AreSet ? _cutPrograms.Value : _wholePrograms;
        Draw(main, clock.DeltaTime);
        foreach (var camera in cameras.Active)
        {
            if (camera.TargetTexture is not null)
            {
                // The frame's time has already been given to the main view, so no more of it
                // passes here.
                Draw(camera, seconds: 0f);
            }
        }
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _kept.Dispose();
        _full.Dispose();
        _smooth.Dispose();
        _shadow.Dispose();
        _floorLight.Dispose();
        _wholePrograms.Dispose();
        // Asking for Value would build the programs just to dispose of them.
        if (_cutPrograms.IsValueCreated)
        {
            _cutPrograms.Value.Dispose();
        }

        if (_copy.IsValueCreated)
        {
            _copy.Value.Dispose();
        }

        Array.ForEach(_shown, picture => picture.Dispose());
    }

    private void Draw(Camera camera, float seconds)
    {
        var view = camera.View;
        _frustum.Set(view);
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();

        // The world's x, y and z are those of a left hand, the driver expects a right one.
        Rlgl.SetCullFace(CullFront);
        Blending.Off();
        models.Prepare(_frustum, view, seconds);
        _crowd = figures.Prepare(_frustum, view, daylight.SunDirection, _crowd);
        effects.Prepare(_frustum, view);
        if (camera.TargetTexture is null)
        {
            // The shadows are refreshed first, as an argument, so the floor light meets the new
            // map. Both come before the canvas is begun, since drawing the map changes the
            // framebuffer and the viewport.
            _floorLight.Refresh(_shadow, _shadow.Refresh(view, daylight.SunDirection, models), daylight.Darkness > 0, models);
            _kept.GoOn();
        }

        if (cuts.AreSet)
        {
            // One looks into what is cut.
            Rlgl.DisableBackfaceCulling();
            // Set only after the shadows, because SunShadow.Refresh turns the clip distances off
            // when it has drawn with cuts.
            ClipDistances.Set(true);
        }

        var (width, height) = ((int)view.Screen.X, (int)view.Screen.Y);
        if (camera.TargetTexture is null)
        {
            DrawStill(view, width, height);
        }
        else
        {
            _canvas.Begin(width, height);
            PaintStill(view, daylight);
        }

        // The shade has to fall on what stands still, so it comes after that and before the moving
        // things are drawn over it.
        CastMovingShadows(view);
        Begin(_programs.Fine, view);
        models.DrawMoving(Finish.Fine);
        figures.DrawThrong();
        Begin(_programs.Figure, view);
        figures.Draw(_programs.Figure);
        // Clear surfaces are still hidden by solid ones in front, but write no depth, so they
        // don't hide each other. All solid things must be drawn by now.
        Rlgl.DisableDepthMask();
        Blending.CoverAll();
        Begin(_programs.Fine, view);
        models.DrawStill(Finish.Clear);
        models.DrawMoving(Finish.Clear);
        effects.Draw();
        if (daylight.Darkness > 0)
        {
            Blending.Shine();
            Begin(_programs.Fine, view);
            models.DrawMoving(Finish.Light);
        }

        // A clear leaves the depth untouched while the mask is off, so the next camera would meet
        // old depths.
        Rlgl.EnableDepthMask();
        Rlgl.SetCullFace(CullBack);
        if (cuts.AreSet)
        {
            Rlgl.EnableBackfaceCulling();
            ClipDistances.Set(false);
        }

        ShowCanvas(camera, width, height);
    }

    // While the view rests, the picture of what stands still is kept: then only what moves costs anything.
    private void DrawStill(in View view, int width, int height)
    {
        // New shadows are there a few frames after a step of the light: both are shown together.
        var light = _shadow.IsReady ? daylight.Changes : _keptMoment.Light;
        var moment = new StillMoment(view.ToClip, view.Screen, models.Changes, _shadow.Changes, light, cuts.ToDistances);
        var rests = moment.View == _seen;
        _seen = moment.View;
        // In the first frame of a new view, the canvas is painted directly and nothing is kept. In
        // the second, the view equals _seen, so the kept picture is painted and its moment stored.
        // From the third on it is only shown, until something in the moment changes.
        if (moment != _keptMoment)
        {
            if (!rests)
            {
                _canvas.Begin(width, height);
                PaintStill(view, daylight);
                return;
            }

            // True when the light's number changed and nothing else did but perhaps the shadows.
            // From light 4 and shadows 7, a step to 5 and 8 counts; a step to 4 and 8 doesn't.
            var onlyLight = light != _keptMoment.Light && moment with { Light = _keptMoment.Light, Shadows = _keptMoment.Shadows } == _keptMoment;
            PaintStill(view, _kept.Begin(width, height, onlyLight));
            _kept.End();
            _keptMoment = moment;
        }

        _kept.ShowOn(_canvas);
    }

    /// <summary>
    /// The light is passed in because the kept picture is painted with what KeptPicture.Begin
    /// returns, not with the daylight field.
    /// </summary>
    private void PaintStill(in View view, Daylight light)
    {
        RenderTarget.Clear(light.HazeColor);
        Begin(_programs.Fine, view, light);
        models.DrawStill(Finish.Fine);
        Begin(_programs.Wall, view, light);
        models.DrawStill(Finish.Wall);
        Begin(_programs.Floor, view, light);
        // A floor faces straight up, so its share of the sun is the height of the sun's direction:
        // 0.5 when it stands 30 degrees above the horizon.
        _programs.Floor.Set("sunOnFloor", light.SunColor * light.SunDirection.Y);
        models.DrawStill(Finish.Floor);
    }

    // The shade is noted in the picture's opacity, so that overlapping limbs throw no darker shadow than one.
    private void CastMovingShadows(in View view)
    {
        Rlgl.DisableDepthMask();
        Blending.NoteOpacity();
        Begin(_programs.Cast, view);
        models.DrawMoving(Finish.Fine);
        figures.DrawThrongShadows();
        Begin(_programs.FigureCast, view);
        figures.DrawShadows(_programs.FigureCast);
        // What moves is drawn next and must cover the picture and write its depth again.
        Blending.Off();
        Rlgl.EnableDepthMask();
    }

    private void ShowCanvas(Camera camera, int width, int height)
    {
        var (changes, texture) = (camera.Effects, camera.TargetTexture);
        var (now, next) = (_shown[0], _shown[1]);
        RenderTarget.Begin(changes.Count > 0 || texture is not null ? now : null, width, height);
        Blending.Off();
        _smooth.Use();
        _smooth.SetTexture("picture", 0, _canvas.Texture);
        _smooth.Set("shade", daylight.ShadeOnFloor);
        _smooth.Set("size", new Vector4(width, height, 1f / width, 1f / height));
        _full.Draw();
        // With two effects and no texture, the first reads _shown[0] and writes _shown[1], and the
        // second reads that and writes to the screen. With a texture the last one writes a picture
        // too, and after the swap it is the one in now.
        for (var i = 0; i < changes.Count; i++)
        {
            changes[i].Draw(now, i < changes.Count - 1 || texture is not null ? next : null);
            (now, next) = (next, now);
        }

        if (texture is not null)
        {
            _copy.Value.Draw(now, texture.Canvas, texture.Width, texture.Height);
            RenderTarget.Begin(null, width, height);
        }

        // Leaves the state as raylib's own drawing expects it, with no vertex array or shader of
        // ours still bound.
        Rlgl.DisableDepthTest();
        Blending.Usual();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    private void Begin(ShaderProgram program, in View view) => Begin(program, view, daylight);

    /// <summary>
    /// Uniforms belong to the program in use, so Use comes first and each program gets its own
    /// values.
    /// </summary>
    private void Begin(ShaderProgram program, in View view, Daylight light)
    {
        program.Use();
        program.Set("toClip", view.ToClip);
        // Only the programs built with the cutting code are in use then.
        if (cuts.AreSet)
        {
            program.Set("cuts", cuts.ToDistances);
        }

        program.Set("toSun", _shadow.ToMap);
        program.Set("sunDirection", light.SunDirection);
        program.Set("sunColor", light.SunColor);
        program.Set("skyColor", light.SkyColor);
        program.Set("earthColor", light.EarthColor);

        // Whatever fills a tall window is seen from farther off, and must be as clear as in a wide one.
        program.Set("haze", new Vector4(light.HazeColor, HazeStart * view.Tallness));
        program.Set("sunTexel", _shadow.Texel);
        program.Set("area", _floorLight.Area);
        program.Set("lamps", light.Darkness * LampStrength);
        program.SetTexture("floorLight", 3, _floorLight.Texture);
        program.SetTexture("sunDepth", 1, _shadow.Texture);
    }

    /// <summary>Everything on which the picture of what stands still depends.</summary>
    private readonly record struct StillMoment(Matrix4x4 View, Vector2 Screen, int Models, int Shadows, int Light, Matrix4x4 Cuts);
}

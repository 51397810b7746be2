using System.Numerics;
using Gatehouse.Engine.Drawing.Effects;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Hosts;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.World;

/// <summary>Draws the world as the main camera sees it.</summary>
public sealed class WorldPicture(Cameras cameras, Daylight daylight, ModelPainter models, FigurePainter figures, EffectPainter effects, IClock clock) : IPictureLayer, IDisposable
{
    private const float LampStrength = 2f;
    private const int CullFront = 0;
    private const int CullBack = 1;

    private readonly RenderTarget _canvas = new();
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _smooth = new(FullPicture.VertexCode, WorldShaders.SmoothFragment);
    private readonly SunShadow _shadow = new();
    private readonly LampLight _lamps = new();
    private readonly Frustum _frustum = new();
    private readonly ShaderProgram _fine = new(WorldShaders.FineVertex, WorldShaders.FineFragment);
    private readonly ShaderProgram _cast = new(WorldShaders.CastVertex, WorldShaders.CastFragment);
    private readonly ShaderProgram _figure = new(WorldShaders.FigureVertex, WorldShaders.FineFragment);
    private readonly ShaderProgram _figureCast = new(WorldShaders.FigureCastVertex, WorldShaders.CastFragment);
    private readonly ShaderProgram _broad = new(WorldShaders.BroadVertex, WorldShaders.BroadFragment);

    public int Order => 0;

    public void Draw()
    {
        if (cameras.Main is not { } camera)
        {
            return;
        }

        var view = camera.View;
        _frustum.Set(view);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();

        // The world's x, y and z are those of a left hand, the driver expects a right one.
        Rlgl.SetCullFace(CullFront);
        Blending.Off();
        models.Prepare(_frustum, clock.DeltaTime);
        figures.Prepare(_frustum, view);
        effects.Prepare(_frustum, view);
        _shadow.Refresh(view, daylight.SunDirection, models);
        if (daylight.Darkness > 0)
        {
            _lamps.Refresh(_shadow.Area, models);
        }

        var (width, height) = ((int)view.Screen.X, (int)view.Screen.Y);
        _canvas.Begin(width, height);
        RenderTarget.Clear(daylight.HazeColour);

        Begin(_fine, view);
        models.DrawStill(Finish.Fine);
        Begin(_broad, view);
        models.DrawStill(Finish.Broad);
        CastMovingShadows(view);
        Begin(_fine, view);
        models.DrawMoving(Finish.Fine);
        Begin(_figure, view);
        figures.Draw(_figure);
        Rlgl.DisableDepthMask();
        Blending.Cover();
        Begin(_fine, view);
        models.DrawStill(Finish.Clear);
        models.DrawMoving(Finish.Clear);
        effects.Draw();

        Rlgl.EnableDepthMask();
        Rlgl.SetCullFace(CullBack);
        ShowCanvas(width, height);
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _full.Dispose();
        _smooth.Dispose();
        _shadow.Dispose();
        _lamps.Dispose();
        _fine.Dispose();
        _broad.Dispose();
        _cast.Dispose();
        _figure.Dispose();
        _figureCast.Dispose();
    }

    // The shade is noted in the picture's opacity, so that overlapping limbs throw no darker shadow than one.
    private void CastMovingShadows(in View view)
    {
        Rlgl.DisableDepthMask();
        Blending.NoteOpacity();
        Begin(_cast, view);
        models.DrawMoving(Finish.Fine);
        Begin(_figureCast, view);
        figures.Draw(_figureCast);
        Blending.Off();
        Rlgl.EnableDepthMask();
    }

    private void ShowCanvas(int width, int height)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
        Blending.Off();
        _smooth.Use();
        _smooth.SetTexture("picture", 0, _canvas.Texture);
        _smooth.Set("shade", daylight.ShadeOnFloor);
        _smooth.Set("size", new Vector4(width, height, 1f / width, 1f / height));
        _full.Draw();
        Blending.Usual();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    private void Begin(ShaderProgram program, in View view)
    {
        program.Use();
        program.Set("toClip", view.ToClip);
        program.Set("toSun", _shadow.ToMap);
        program.Set("sunDirection", daylight.SunDirection);
        program.Set("sunColour", daylight.SunColour);
        program.Set("skyColour", daylight.SkyColour);
        program.Set("earthColour", daylight.EarthColour);
        program.Set("haze", new Vector4(daylight.HazeColour, 60));
        program.Set("sunTexel", _shadow.Texel);
        program.Set("lampArea", _shadow.Area with { W = daylight.Darkness * LampStrength });
        program.SetTexture("lampLight", 3, _lamps.Texture);
        program.SetTexture("sunDepth", 1, _shadow.Texture);
    }
}

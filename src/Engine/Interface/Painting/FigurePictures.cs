/*
 * Fills the atlas pieces that were reserved for live pictures of figures. Each picture comes
 * either from the texture that its camera already draws into or from a fresh drawing into the
 * shared _canvas, and Shrink then copies it into its piece. Because _canvas is used again for the
 * next picture, drawing and shrinking must alternate. InterfaceLayer calls Draw once the pieces
 * have their final places, and sets the viewport anew afterwards.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Drawing.World;
using Raylib_cs;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>Draws what the cameras of menus see, in the light of the morning, into the places that the atlas keeps for it.</summary>
internal sealed class FigurePictures(FigurePainter figures) : IDisposable
{
    /// <summary>
    /// Figures are drawn at twice the width and height, so a piece of 100x150 is drawn as 200x300
    /// and four pixels are mixed into one.
    /// </summary>
    private const int PixelsEachWay = 2;
    private const int CullFront = 0;
    private const int CullBack = 1;

    /// <summary>Mixes neighbouring pixels, which softens the edges. The atlas has its rows upside down.</summary>
    private const string ShrinkFragment = """
        out vec4 pixel;
        uniform sampler2D picture;
        uniform vec4 place;

        void main()
        {
            vec2 at = (gl_FragCoord.xy - place.xy) / place.zw;
            pixel = textureLod(picture, vec2(at.x, 1.0 - at.y), 0.0);
        }
        """;

    private readonly Daylight _light = new();
    private readonly Frustum _frustum = new();
    private readonly RenderTarget _canvas = new();
    private readonly FullPicture _full = new();
    private readonly ShaderProgram _figure = new(WorldShaders.FigureVertex, WorldShaders.FineFragment);
    private readonly ShaderProgram _shrink = new(FullPicture.VertexCode, ShrinkFragment);
    /// <summary>
    /// Has no texture of its own. Shrink attaches the atlas each time, since a full atlas is
    /// replaced by a new texture.
    /// </summary>
    private readonly uint _atlas = Rlgl.LoadFramebuffer();

    public void Draw(List<FigurePicture> pictures, uint atlas)
    {
        // Shapes that raylib still holds back must be drawn before the state changes, or they
        // would be drawn with the wrong one.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Blending.Off();
        foreach (var picture in pictures)
        {
            if (picture is not { Piece.Width: > 0, Rectangle.Alpha: > 0f })
            {
                continue;
            }

            // A camera with a canvas of its own is copied whether it is active or not; one without
            // a target must be active to be drawn here.
            if (picture.Camera.TargetTexture is { Canvas: { Width: > 0 } taken })
            {
                Shrink(taken, picture.Piece, atlas);
            }
            else if (picture.Camera is { IsActive: true, TargetTexture: null })
            {
                DrawFigures(picture);
                Shrink(_canvas, picture.Piece, atlas);
            }
        }

        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _full.Dispose();
        _figure.Dispose();
        _shrink.Dispose();
        Rlgl.UnloadFramebuffer(_atlas);
    }

    private void DrawFigures(FigurePicture picture)
    {
        var (width, height) = (picture.Piece.Width * PixelsEachWay, picture.Piece.Height * PixelsEachWay);
        var view = picture.Camera.ViewOn(new Vector2(width, height));
        _frustum.Set(view);
        figures.Prepare(_frustum, view, _light.SunDirection, crowd: 0);
        _canvas.Begin(width, height);
        // Alpha 0 keeps the ground clear, so the menu shows around the figures.
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();

        // The world's x, y and z are those of a left hand, the driver expects a right one.
        Rlgl.SetCullFace(CullFront);
        _figure.Use();
        _figure.Set("toClip", view.ToClip);
        _figure.Set("sunDirection", _light.SunDirection);
        _figure.Set("sunColor", _light.SunColor);
        _figure.Set("skyColor", _light.SkyColor);
        _figure.Set("earthColor", _light.EarthColor);
        _figure.Set("haze", new Vector4(_light.HazeColor, picture.Camera.Far));
        // The default texture of raylib is one white pixel, so the shader reads the same floor
        // light everywhere.
        _figure.SetTexture("floorLight", 3, Rlgl.GetTextureIdDefault());
        figures.Draw(_figure);
        // The culling side is shared state, so it is set back for whatever is drawn next.
        Rlgl.SetCullFace(CullBack);
    }

    private void Shrink(RenderTarget picture, Piece piece, uint atlas)
    {
        // Only a colour texture is attached. Without a depth buffer the depth test, which is still
        // on, rejects nothing.
        Rlgl.FramebufferAttach(_atlas, atlas, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(_atlas);
        Rlgl.Viewport(piece.X, piece.Y, piece.Width, piece.Height);
        _shrink.Use();
        _shrink.SetTexture("picture", 0, picture.Texture);
        // The shader counts pixels from the corner of the whole atlas, so it needs the place of
        // the piece. With X 100 and width 50, the pixel centre 125.5 gives 0.51: in a picture 100
        // wide that is 51.0, right between two texels, which the filter then mixes equally.
        _shrink.Set("place", new Vector4(piece.X, piece.Y, piece.Width, piece.Height));
        _full.Draw();
    }
}

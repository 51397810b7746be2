/*
 * Keeps a triangle buffer for each canvas and draws them all with the atlas as their texture. In
 * each frame Draw refreshes the canvases, repaints the old ones through the Pen, fills the live
 * figure pictures and then draws the signs, with the canvases over them. Painting can make the
 * atlas begin a new edition, which makes all earlier texture points wrong; _edition reveals this,
 * and Draw starts the painting over. Atlas, buffers and figure pictures belong to this class and
 * go with it.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Figures;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Interface.Writing;
using Raylib_cs;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>
/// Draws all canvases over the world: one call for each, and new triangles only for what changed.
/// The signs over the world move with the camera, so they share one buffer that is filled in every frame.
/// </summary>
internal sealed class InterfaceLayer : IPictureLayer, IDisposable
{
    // From the second on, each try has more room than the one before.
    private const int MostTries = 4;

    private readonly Canvases _canvases;
    private readonly Screen _screen;
    private readonly Atlas _atlas;
    private readonly Pen _pen;
    /// <summary>
    /// Made when the first figure picture is shown, so menus without one need no extra shaders and
    /// targets. Dispose must not create it either.
    /// </summary>
    private readonly Lazy<FigurePictures> _figures;
    private readonly Dictionary<Canvas, TriangleBuffer> _buffers = [];
    private readonly Triangles _signs = new();
    private readonly TriangleBuffer _signBuffer = new();
    /// <summary>
    /// The atlas edition of the last painted canvas. It starts at 0 and the atlas goes to 1 with
    /// its first piece, so the first painting counts as outdated and is done twice.
    /// </summary>
    private int _edition;

    public InterfaceLayer(Canvases canvases, Screen screen, SpritePictures pictures, ModelPictures models, FigurePainter figures, Typefaces typefaces)
    {
        _canvases = canvases;
        _screen = screen;
        _atlas = new Atlas(pictures, models);
        _pen = new Pen(_atlas, typefaces);
        _figures = new(() => new FigurePictures(figures));
    }

    public int Order => 100;

    public void Draw()
    {
        var sheets = _canvases.Refresh();
        var tries = 0;
        // Up to four repaints follow the first try. If the last one fails too, the loop ends and
        // the buffers are drawn as they are.
        while (!Paint(sheets) && tries < MostTries)
        {
            // A full atlas moves every piece, so all canvases are painted again.
            _canvases.Repaint();
            tries++;
        }

        if (tries > 0)
        {
            // After a repaint the atlas holds what is shown now and no leftovers. Its height is
            // then a fair measure of need, by which the atlas decides whether to grow when it is
            // next full.
            _atlas.NoteUsed();
        }

        if (_canvases.FigurePictures.Count > 0)
        {
            // Comes after the painting, which may still move pieces or replace the texture, and
            // before Begin, as it changes shader, framebuffer and viewport.
            _figures.Value.Draw(_canvases.FigurePictures, _atlas.Texture);
            Rlgl.Viewport(0, 0, _screen.Width, _screen.Height);
        }

        Begin();
        // Signs come first so that menus cover them. Their corners already include their place on
        // the screen, hence no shift.
        DrawAt(_signBuffer, Vector2.Zero);
        foreach (var sheet in sheets)
        {
            // More than the largest atlas holds leaves some without.
            if (_buffers.TryGetValue(sheet, out var buffer))
            {
                // The place goes into the matrix, so a canvas that moves needs no new triangles.
                DrawAt(buffer, sheet.Tree!.Middle);
            }
        }

        End();
    }

    public void Dispose()
    {
        foreach (var buffer in _buffers.Values)
        {
            buffer.Dispose();
        }

        if (_figures.IsValueCreated)
        {
            _figures.Value.Dispose();
        }

        _signBuffer.Dispose();
        _atlas.Dispose();
    }

    /// <summary>Brings the triangles up to date. Answers false when those made before are worth nothing any more.</summary>
    private bool Paint(List<Canvas> sheets)
    {
        foreach (var sheet in sheets)
        {
            if (!sheet.PictureIsOld)
            {
                continue;
            }

            if (!_buffers.TryGetValue(sheet, out var buffer))
            {
                // Buffers of destroyed canvases are looked for just when a new one is needed,
                // which spares the search in other frames.
                ForgetDestroyed();
                _buffers.Add(sheet, buffer = new TriangleBuffer());
            }

            if (!Paint(sheet))
            {
                return false;
            }

            buffer.Fill(sheet.Triangles.Corners);
        }

        // Signs use the same atlas, so painting them can outdate the canvases as well.
        return PaintSigns();
    }

    private bool Paint(Canvas sheet)
    {
        sheet.PictureIsOld = false;
        _pen.Paint(sheet);
        // A changed edition also spoils the corners painted earlier on this very sheet. The new
        // number is stored at once, so that the next try can succeed.
        var isStillRight = _edition == _atlas.Edition;
        _edition = _atlas.Edition;
        return isStillRight;
    }

    private bool PaintSigns()
    {
        _signs.Clear();
        foreach (var sign in _canvases.Signs)
        {
            foreach (var sheet in sign.Sheets)
            {
                if (sheet.PictureIsOld && !Paint(sheet))
                {
                    return false;
                }

                // The sheet keeps its own triangles; moved and zoomed copies are gathered here
                // anew for each frame.
                _signs.Add(sheet.Triangles, sign.Middle, sign.Zoom);
            }
        }

        _signBuffer.Fill(_signs.Corners);
        return true;
    }

    private void ForgetDestroyed()
    {
        // The keys are copied first, because the loop removes entries.
        foreach (var canvas in _buffers.Keys.Where(canvas => canvas.IsDestroyed).ToArray())
        {
            _buffers[canvas].Dispose();
            _buffers.Remove(canvas);
        }
    }

    private unsafe void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        // The corners carry colours already multiplied by their alpha, which needs this blending.
        Blending.CoverMultiplied();
        Rlgl.EnableShader(Rlgl.GetShaderIdDefault());
        var white = Vector4.One;
        // The default shader multiplies by this colour; white leaves the corners' own colours as
        // they are.
        Rlgl.SetUniform(Rlgl.GetShaderLocsDefault()[(int)ShaderLocationIndex.ColorDiffuse], &white, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_atlas.Texture);
    }

    private unsafe void DrawAt(TriangleBuffer buffer, Vector2 place)
    {
        if (buffer.Count > 0)
        {
            // Corners count from the middle of the canvas, with y upwards. On a screen of
            // 1920x1080 and with place (960, 540), the corner (0, 0) lands in the centre.
            var toScreen = Matrix4x4.CreateTranslation(new Vector3(place, 0f))
                * Matrix4x4.CreateOrthographicOffCenter(0, _screen.Width, 0, _screen.Height, -1, 1);
            // System.Numerics keeps the shift in the last row, while raylib expects it in the last
            // column.
            Rlgl.SetUniformMatrix(Rlgl.GetShaderLocsDefault()[(int)ShaderLocationIndex.MatrixMvp], Matrix4x4.Transpose(toScreen));
            buffer.Draw();
        }
    }

    private static void End()
    {
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Blending.Cover();
        Rlgl.EnableBackfaceCulling();
    }
}

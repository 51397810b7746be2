using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Interface.Writing;
using Gatehouse.Engine.Scenes;
using Raylib_cs;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>Draws all canvases over the world: one call for each, and new triangles only for what changed.</summary>
internal sealed class InterfaceLayer : IPictureLayer, IDisposable
{
    private readonly Canvases _canvases;
    private readonly Screen _screen;
    private readonly Atlas _atlas;
    private readonly Pen _pen;
    private readonly Dictionary<Canvas, MeshBuffer> _buffers = [];
    private int _edition;

    public InterfaceLayer(Canvases canvases, Screen screen, ContentFolder content, Typefaces typefaces)
    {
        _canvases = canvases;
        _screen = screen;
        _atlas = new Atlas(content);
        _pen = new Pen(_atlas, typefaces);
    }

    public int Order => 100;

    public unsafe void Draw()
    {
        var sheets = _canvases.Refresh();
        Paint(sheets);
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        var shader = Rlgl.GetShaderIdDefault();
        var places = Rlgl.GetShaderLocsDefault();
        Rlgl.EnableShader(shader);
        var white = Vector4.One;
        Rlgl.SetUniform(places[(int)ShaderLocationIndex.ColorDiffuse], &white, (int)ShaderUniformDataType.Vec4, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(_atlas.Texture);
        var projection = Matrix4x4.CreateOrthographicOffCenter(0, _screen.Width, 0, _screen.Height, -1, 1);
        foreach (var sheet in sheets)
        {
            if (_buffers.TryGetValue(sheet, out var buffer) && buffer.Count > 0)
            {
                var toScreen = Matrix4x4.CreateTranslation(new Vector3(sheet.Tree!.Middle, 0f)) * projection;
                Rlgl.SetUniformMatrix(places[(int)ShaderLocationIndex.MatrixMvp], Matrix4x4.Transpose(toScreen));
                buffer.Draw();
            }
        }

        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    public void Dispose()
    {
        foreach (var buffer in _buffers.Values)
        {
            buffer.Dispose();
        }

        _atlas.Dispose();
    }

    /// <summary>Brings the triangles up to date. A full atlas moves every piece, so all canvases are painted again.</summary>
    private void Paint(List<Canvas> sheets)
    {
        for (var i = 0; i < sheets.Count; i++)
        {
            var sheet = sheets[i];
            if (!sheet.PictureIsOld)
            {
                continue;
            }

            sheet.PictureIsOld = false;
            _pen.Paint(sheet);
            if (_atlas.Edition != _edition)
            {
                _edition = _atlas.Edition;
                sheets.ForEach(other => other.Repaint());
                i = -1;
                continue;
            }

            if (!_buffers.TryGetValue(sheet, out var buffer))
            {
                _buffers.Add(sheet, buffer = new MeshBuffer());
            }

            buffer.Fill(sheet.Mesh.Vertices);
        }
    }
}

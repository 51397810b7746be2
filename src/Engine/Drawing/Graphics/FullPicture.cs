using System.Numerics;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>Runs a program once for every pixel of what is drawn on.</summary>
internal sealed class FullPicture : IDisposable
{
    /// <summary>Turns the corners of one large triangle into a picture that is covered all over.</summary>
    public const string VertexCode = """
        layout(location = 0) in vec3 position;

        void main()
        {
            gl_Position = vec4(position, 1.0);
        }
        """;

    private readonly MeshBuffer _triangle = new();

    public FullPicture() => _triangle.Fill(
        [new(new Vector3(-1, -1, 0), default, default), new(new Vector3(3, -1, 0), default, default), new(new Vector3(-1, 3, 0), default, default)],
        [0, 1, 2]);

    public void Draw()
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        _triangle.Draw();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    public void Dispose() => _triangle.Dispose();
}

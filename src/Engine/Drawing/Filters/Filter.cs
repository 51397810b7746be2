using System.Numerics;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Drawing.Filters;

/// <summary>Makes one picture from another, pixel by pixel.</summary>
/// <param name="code">
/// The function <c>vec3 filtered(vec2 at)</c>, which answers the colour at a place from 0 to 1 each way. For that it has
/// <c>colorAt(place)</c> of the other picture, whose pixels are as large as <c>texel</c>.
/// </param>
internal sealed class Filter(string code = Filter.Copy) : IDisposable
{
    private const string Copy = "vec3 filtered(vec2 at) { return colorAt(at); }";
    private const string Folder = "filters";
    private const string Ending = ".glsl";

    private const string Before = """
        #define texel size.xy
        uniform sampler2D picture;
        uniform vec4 size;
        out vec4 pixel;

        vec3 colorAt(vec2 place)
        {
            return textureLod(picture, place, 0.0).rgb;
        }
        #line 1

        """;

    private const string After = """

        void main()
        {
            pixel = vec4(filtered(gl_FragCoord.xy * size.zw), 1.0);
        }
        """;

    private readonly FullPicture _full = new();
    private readonly ShaderProgram _program = new(FullPicture.VertexCode, Before + code + After);

    /// <summary>Reads the function from a file of content/filters. Without one that makes sense, the picture stays as it is.</summary>
    public Filter(ContentFolder content, string name)
        : this(Read(content, name))
    {
        if (!_program.IsUnderstood)
        {
            Log.Error($"{Folder}/{name}{Ending} is not used: the warning before says why");
            _program = new(FullPicture.VertexCode, Before + Copy + After);
        }
    }

    /// <param name="source">The other picture.</param>
    /// <param name="target">What to draw on. None is the window.</param>
    /// <param name="width">The target's width in pixels.</param>
    /// <param name="height">The target's height in pixels.</param>
    public void Draw(RenderTarget source, RenderTarget? target, int width, int height)
    {
        RenderTarget.Begin(target, width, height);
        _program.Use();
        _program.SetTexture("picture", 0, source.Texture);
        _program.Set("size", new Vector4(1f / source.Width, 1f / source.Height, 1f / width, 1f / height));
        _full.Draw();
    }

    public void Dispose()
    {
        _full.Dispose();
        _program.Dispose();
    }

    private static string Read(ContentFolder content, string name)
    {
        var file = content.PathOf($"{Folder}/{name}{Ending}");
        if (File.Exists(file))
        {
            return File.ReadAllText(file);
        }

        Log.Error($"There is no filter \"{name}\"." + Suggest.For(name, content.Names(Folder, Ending)));
        return Copy;
    }
}

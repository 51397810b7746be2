using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;
using SkiaSharp;
using Svg;
using Svg.Model;
using Svg.Skia;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>
/// Reads the pictures of content/icons. The library for it takes long to wake up, so it begins on a thread of its own while the
/// window is still opening, with the largest picture: that of the first screen.
/// </summary>
public sealed class SpritePictures : IDisposable
{
    // A picture can name files and addresses. If they were opened, whoever drew it would hear of each player.
    private static readonly SvgParameters WithoutOthers =
        new(null, null, LoadOptions: new() { ExternalResources = SvgExternalResourcePolicy.SameDocumentAndDataOnly });

    private readonly ContentFolder _content;
    private readonly Dictionary<string, SKSvg> _files = new(StringComparer.Ordinal);
    private readonly Lock _gate = new();
    private bool _isDisposed;

    public SpritePictures(ContentFolder content)
    {
        _content = content;
        Task.Run(ReadLargest).Forget();
    }

    public void Dispose()
    {
        lock (_gate)
        {
            _isDisposed = true;
            foreach (var file in _files.Values)
            {
                file.Dispose();
            }
        }
    }

    /// <summary>Reads all pictures, so that nobody waits for one later. Any thread may do that.</summary>
    public void ReadAhead()
    {
        foreach (var file in Sprites.FilesIn(_content).TakeWhile(_ => !_isDisposed))
        {
            Get(file);
        }
    }

    /// <summary>Draws the picture in its own size. One that can't be read leaves its place empty.</summary>
    internal void Draw(SKCanvas canvas, Sprite sprite)
    {
        if (sprite.Content is not { } content)
        {
            Draw(canvas, Get(sprite.File));
        }
        else if (Sprites.IsPng(content))
        {
            using var image = SKImage.FromEncodedData(content);
            if (image is not null)
            {
                canvas.DrawImage(image, 0f, 0f, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        }
        else
        {
            using var brought = Read(sprite.File, () => new MemoryStream(content));
            Draw(canvas, brought);
        }
    }

    private static void Draw(SKCanvas canvas, SKSvg? file)
    {
        if (file?.Picture is { } picture)
        {
            canvas.DrawPicture(picture);
        }
    }

    private SKSvg? Get(string file)
    {
        lock (_gate)
        {
            if (!_isDisposed && !_files.ContainsKey(file))
            {
                _files.Add(file, Read(file, () => File.OpenRead(_content.PathOf(file))));
            }

            return _files.GetValueOrDefault(file);
        }
    }

    private void ReadLargest()
    {
        if (Sprites.FilesIn(_content).MaxBy(file => new FileInfo(_content.PathOf(file)).Length) is { } largest)
        {
            Get(largest);
        }
    }

    private static SKSvg Read(string file, Func<Stream> open)
    {
        // Its typefaces would be asked for all the same.
        var svg = new SKSvg { Settings = { EnableSvgFonts = false } };
        try
        {
            using var stream = open();
            svg.Load(stream, WithoutOthers);
        }
        catch (Exception error)
        {
            Log.Error($"{file}: {error.Message}");
        }

        return svg;
    }
}

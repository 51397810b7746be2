using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using SkiaSharp;
using Svg.Skia;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>
/// Reads the pictures of content/icons. The library for it takes long to wake up, so it begins on a thread of its own while the
/// window is still opening, with the largest picture: that of the first screen.
/// </summary>
public sealed class SpritePictures : IDisposable
{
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

    /// <summary>The picture in that file, or none when it can't be read.</summary>
    internal SKPicture? Get(string file)
    {
        lock (_gate)
        {
            if (!_isDisposed && !_files.ContainsKey(file))
            {
                _files.Add(file, Read(file));
            }

            return _files.GetValueOrDefault(file)?.Picture;
        }
    }

    private void ReadLargest()
    {
        if (Sprites.FilesIn(_content).MaxBy(file => new FileInfo(_content.PathOf(file)).Length) is { } largest)
        {
            Get(largest);
        }
    }

    private SKSvg Read(string file)
    {
        var svg = new SKSvg();
        try
        {
            svg.Load(_content.PathOf(file));
        }
        catch (Exception error)
        {
            Log.Error($"{file}: {error.Message}");
        }

        return svg;
    }
}

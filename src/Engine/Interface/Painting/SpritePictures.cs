using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using SkiaSharp;
using Svg.Skia;

namespace Gatehouse.Engine.Interface.Painting;

/// <summary>
/// Reads the pictures of content/icons on a thread of its own. The library for it takes long to wake up: the largest picture,
/// that of the first screen, is read while the window is still opening, the others when the start no longer needs every processor.
/// </summary>
public sealed class SpritePictures : IDisposable
{
    private static readonly TimeSpan StartTime = TimeSpan.FromSeconds(3);

    private readonly ContentFolder _content;
    private readonly Dictionary<string, SKSvg> _files = new(StringComparer.Ordinal);
    private readonly Lock _gate = new();
    private bool _isDisposed;

    public SpritePictures(ContentFolder content)
    {
        _content = content;
        Task.Run(ReadAhead).Forget();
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

    private async Task ReadAhead()
    {
        foreach (var (number, file) in Sprites.FilesIn(_content).OrderByDescending(file => new FileInfo(_content.PathOf(file)).Length).Index())
        {
            if (number == 1)
            {
                await Task.Delay(StartTime);
            }

            if (_isDisposed)
            {
                return;
            }

            Get(file);
        }
    }
}

using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.Filters;

/// <summary>Makes the picture small, and blurs it there over and over: the smaller it is, the less that costs.</summary>
public sealed class BlurEffect : ImageEffect
{
    private readonly RenderTarget[] _small = [new(), new()];
    private Filter? _blur;
    private Filter? _copy;

    /// <summary>Names the file of content/filters that blurs a little.</summary>
    [Field]
    public string BlurMaterial { get; set; } = "Blur";

    [Field]
    public int Iterations { get; set; } = 4;

    /// <summary>How often the sides of the picture are halved.</summary>
    [Field]
    public int DownResolution { get; set; } = 1;

    internal override void Draw(RenderTarget source, RenderTarget? target)
    {
        _blur ??= new Filter(Content!, BlurMaterial);
        _copy ??= new Filter();
        var (width, height) = (Math.Max(1, source.Width >> DownResolution), Math.Max(1, source.Height >> DownResolution));
        var (now, next) = (_small[0], _small[1]);
        _copy.Draw(source, now, width, height);
        for (var i = 0; i < Iterations; i++)
        {
            _blur.Draw(now, next, width, height);
            (now, next) = (next, now);
        }

        _copy.Draw(now, target, source.Width, source.Height);
    }

    protected override void OnDestroy()
    {
        _blur?.Dispose();
        _copy?.Dispose();
        Array.ForEach(_small, picture => picture.Dispose());
    }
}

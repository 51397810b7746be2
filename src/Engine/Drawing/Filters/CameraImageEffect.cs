using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Drawing.Filters;

/// <summary>Gives the picture other colours, or whatever else its filter makes of them.</summary>
public sealed class CameraImageEffect : ImageEffect
{
    private Filter? _filter;

    /// <summary>Names a file of content/filters.</summary>
    [Field]
    public string EffectMaterial { get; set; } = "";

    internal override void Draw(RenderTarget source, RenderTarget? target) =>
        (_filter ??= new Filter(Content!, EffectMaterial)).Draw(source, target, source.Width, source.Height);

    protected override void OnDestroy() => _filter?.Dispose();
}

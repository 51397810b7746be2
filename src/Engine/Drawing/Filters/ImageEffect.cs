using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Filters;

/// <summary>Changes what the camera on the same object sees. Several work one after the other; menus stay as they are.</summary>
public abstract class ImageEffect : Component
{
    [Inject]
    internal ContentFolder? Content { get; private set; }

    private Camera Camera => Object.Get<Camera>() ?? throw new InvalidOperationException($"{Object.Path} needs a Camera");

    /// <param name="source">The picture so far.</param>
    /// <param name="target">What to draw on, as large as the source. None is the window.</param>
    internal abstract void Draw(RenderTarget source, RenderTarget? target);

    protected override void OnActivate() => Camera.Effects.Add(this);

    protected override void OnDeactivate() => Camera.Effects.Remove(this);
}

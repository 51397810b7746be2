using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Drawing.Filters;

/// <summary>Changes what the camera on the same object sees. Several work one after the other; menus stay as they are.</summary>
public abstract class ImageEffect : Component
{
    private Camera? _camera;

    [Inject]
    internal ContentFolder? Content { get; private set; }

    /// <param name="source">The picture so far.</param>
    /// <param name="target">What to draw on, as large as the source. None is the window.</param>
    internal abstract void Draw(RenderTarget source, RenderTarget? target);

    protected override void OnActivate()
    {
        _camera = Object.Get<Camera>() ?? throw new InvalidOperationException($"{Object.Path} needs a Camera");
        _camera.Effects.Add(this);
    }

    protected override void OnDeactivate() => _camera?.Effects.Remove(this);
}

using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Interface.Painting;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Interface;

/// <summary>Shows figures in a menu, alive, as a camera of their own sees them. They stand far away from the world.</summary>
public sealed class FigurePicture : Graphic
{
    /// <summary>One with a texture of its own shows what it has drawn there. For any other, its order must be below that of the camera that shows the world.</summary>
    [Field]
    internal Camera Camera { get; private set; } = null!;

    [Inject]
    internal Canvases? Canvases { get; private set; }

    internal Piece Piece { get; private set; }

    internal override float Measure(int axis) => 0f;

    internal override void Paint(Pen pen) => Piece = pen.Live(this, Rectangle.AreaOf(Rectangle.Laid), Color);

    protected override void OnActivate()
    {
        base.OnActivate();
        Canvases?.FigurePictures.Add(this);
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        Canvases?.FigurePictures.Remove(this);
    }
}

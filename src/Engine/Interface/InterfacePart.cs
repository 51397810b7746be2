using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Something that a rectangle of a menu is, shows or does.</summary>
public abstract class InterfacePart : Component
{
    private Rectangle? _rectangle;

    /// <summary>The rectangle of the same object. One without a place yet fills the one above.</summary>
    public Rectangle Rectangle => _rectangle ??= Object.Get<Rectangle>() ?? AddRectangle(Object);

    internal static Rectangle AddRectangle(SceneObject target)
    {
        var rectangle = new Rectangle { AnchorMin = new(0f), AnchorMax = new(1f) };
        target.Add(rectangle);
        return rectangle;
    }

    /// <summary>The rectangle is shown from now on.</summary>
    internal void Join(Rectangle rectangle) => _rectangle = rectangle;

    /// <summary>It looks different now, in the same place.</summary>
    protected void MarkPicture() => _rectangle?.Canvas?.Repaint();

    /// <summary>It may need another size now.</summary>
    protected void MarkLayout() => _rectangle?.Tree?.MarkLayout();

    /// <summary>What lies below is seen or touched in another way now.</summary>
    protected void MarkMoved() => _rectangle?.Tree?.MarkMoved();

    protected override void OnActivate() => Object.GetAbove<Canvas>()?.Tree?.MarkStructure();

    protected override void OnDeactivate() => _rectangle?.Tree?.MarkStructure();
}

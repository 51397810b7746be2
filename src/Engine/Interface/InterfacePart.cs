using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Something that a rectangle of a menu is, shows or does.</summary>
public abstract class InterfacePart : Component
{
    private Rectangle? _rectangle;

    /// <summary>The rectangle of the same object.</summary>
    public Rectangle Rectangle => _rectangle ??= Rectangle.Of(Object);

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

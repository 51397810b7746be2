namespace Gatehouse.Engine.Drawing;

/// <summary>Something that draws a part of every picture. Lower orders are drawn first.</summary>
public interface IPictureLayer
{
    /// <summary>The world is at 0, the interface over it at 100.</summary>
    int Order { get; }

    void Draw();
}

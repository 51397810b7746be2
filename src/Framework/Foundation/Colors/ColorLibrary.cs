using Gatehouse.Engine;

namespace Gatehouse.Framework.Foundation.Colors;

/// <summary>Colours with a meaning, such as that of a value that has grown.</summary>
public interface IColorLibrary
{
    Color GetAssociatedColor(string key);
}

public sealed record ColorLibrary : IColorLibrary
{
    public Color defaultColor { get; init; } = Color.White;

    public ColorLibraryNode[] colors { get; init; } = [];

    public Color GetAssociatedColor(string key) => Array.Find(colors, node => node.key == key)?.color ?? defaultColor;

    public sealed record ColorLibraryNode(string key, Color color);
}

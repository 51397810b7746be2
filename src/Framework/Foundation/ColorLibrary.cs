using Gatehouse.Engine;

namespace Gatehouse.Framework.Foundation;

/// <summary>Colours with a meaning, such as that of a value that has grown.</summary>
public sealed record ColorLibrary
{
    public Color DefaultColor { get; init; } = Color.White;

    public ColorLibraryNode[] Colors { get; init; } = [];

    public Color GetAssociatedColor(string key) => Array.Find(Colors, node => node.Key == key)?.Color ?? DefaultColor;

    /// <summary>A part of a label's text in a colour of its own.</summary>
    public string Paint(string key, string text) => $"<color={GetAssociatedColor(key)}>{text}</color>";

    public sealed record ColorLibraryNode(string Key, Color Color);
}

using System.Numerics;

namespace Gatehouse.Engine.Interface;

/// <summary>A picture by its name: an SVG file below content/icons, a model, or a file that somebody brought.</summary>
/// <param name="name">The file's name without its ending.</param>
/// <param name="file">The path from the content folder on.</param>
/// <param name="size">The picture's own size, which tells its shape.</param>
/// <param name="border">So much along each edge keeps its size when the picture is stretched; nothing: it is never stretched.</param>
public sealed class Sprite(string name, string file, Vector2 size, float border)
{
    public string Name => name;

    public string File => file;

    public Vector2 Size => size;

    public float Border => border;

    /// <summary>Fills any area, whatever becomes of its shape.</summary>
    public bool Stretches { get; init; }

    /// <summary>The atlas that it belongs to: the folder in which its file lies.</summary>
    public string Atlas { get; } = Path.GetFileName(Path.GetDirectoryName(file)) ?? "";

    /// <summary>The file itself, SVG or PNG, when it lies outside the content folder.</summary>
    public byte[]? Content { get; init; }

    /// <summary>The model that it shows, or none.</summary>
    public string? Model { get; init; }
}

using System.Numerics;

namespace Gatehouse.Engine.Interface;

/// <summary>A picture by its name: an SVG file below content/icons.</summary>
/// <param name="Name">The file's name without its ending.</param>
/// <param name="File">The path from the content folder on.</param>
/// <param name="Size">The picture's own size, which tells its shape.</param>
/// <param name="Border">So much along each edge keeps its size when the picture is stretched; nothing: it is stretched as a whole.</param>
public sealed record Sprite(string Name, string File, Vector2 Size, float Border);

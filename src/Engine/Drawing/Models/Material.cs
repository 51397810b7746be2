namespace Gatehouse.Engine.Drawing.Models;

/// <summary>A look that a whole model takes on for a while, over its own colours.</summary>
/// <param name="Name">As code asks for it.</param>
/// <param name="Tint">Takes the place of the own colours as far as it is opaque.</param>
/// <param name="Opacity">Below 1, what stands behind is seen.</param>
public sealed record Material(string Name, Color Tint, float Opacity = 1)
{
    /// <summary>A preview of what could be built.</summary>
    public static readonly Material Placeholder = new("placeholderMaterial", new Color(64, 208, 116, 216), 0.7f);

    /// <summary>The chosen piece, in a warm light.</summary>
    public static readonly Material Highlight = new("highlightMaterial", new Color(255, 196, 84, 150));

    public Color Paint(Color own) =>
        Color.Lerp(own with { A = 255 }, Tint with { A = 255 }, Tint.A / 255f).WithAlpha(own.A / 255f * Opacity);
}

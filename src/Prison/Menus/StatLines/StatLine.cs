namespace Gatehouse.Prison.Menus.StatLines;

/// <summary>A picture and a figure or word, as menus list them.</summary>
/// <param name="Icon">The picture. The colour library knows its colour under the same name.</param>
/// <param name="Text">May have parts in other colours.</param>
public readonly record struct StatLine(string Icon, string Text);

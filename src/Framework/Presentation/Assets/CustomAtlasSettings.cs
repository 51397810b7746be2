namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>Where pictures are looked for first.</summary>
public sealed record CustomAtlasSettings
{
    /// <summary>Folders below content/icons, in the order in which they are searched.</summary>
    public IReadOnlyList<string> BuildAtlases { get; init; } = [];

    /// <summary>Atlases that bundles bring. They are searched after those of the content folder.</summary>
    public IReadOnlyList<string> BundleAtlasesNames { get; init; } = [];
}

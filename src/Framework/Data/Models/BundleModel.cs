namespace Gatehouse.Framework.Data.Models;

/// <summary>A file of assets that the server offers.</summary>
public record BundleModel
{
    public string Name { get; init; } = "";

    public string Url { get; init; } = "";

    public string Hash { get; init; } = "";

    public string Crc { get; init; } = "";

    public string GameVersion { get; init; } = "";

    public int Size { get; init; }

    /// <summary>The lower is loaded first.</summary>
    public int Priority { get; init; }
}

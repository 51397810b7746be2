namespace Gatehouse.Framework.Presentation.Assets;

/// <summary>A file of assets that the server offers.</summary>
public record BundleModel
{
    public string name { get; init; } = "";

    public string url { get; init; } = "";

    public string hash { get; init; } = "";

    public string crc { get; init; } = "";

    public string gameVersion { get; init; } = "";

    public int size { get; init; }

    /// <summary>The lower is loaded first.</summary>
    public int priority { get; init; }
}

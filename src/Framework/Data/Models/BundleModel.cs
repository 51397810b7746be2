using System.Globalization;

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

    /// <summary>The full address of the file.</summary>
    public string Address => $"{Url}/{Name}";

    /// <summary>The file's MD5. One that is no hash fits no file.</summary>
    public UInt128 VersionHash => UInt128.TryParse(Hash, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hash) ? hash : 0;

    /// <summary>The file's CRC-32.</summary>
    public uint Checksum => uint.TryParse(Crc, NumberStyles.None, CultureInfo.InvariantCulture, out var crc) ? crc : 0;
}

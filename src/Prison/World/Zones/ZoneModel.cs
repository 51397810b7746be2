using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

/// <summary>What has become of one zone.</summary>
public sealed class ZoneModel(string id, ZoneStaticModel template)
{
    public string Id => id;

    /// <summary>What the designers set for all zones of its kind.</summary>
    public ZoneStaticModel Template => template;

    public ZoneGroupType Type { get; } = Parse<ZoneGroupType>(template.GroupType, ZoneGroupType.Unknown);

    public ZoneType ZoneType { get; } = Parse<ZoneType>(template.ZoneType, ZoneType.Furniture);

    /// <summary>0 is a plot on which nothing stands yet.</summary>
    public int Level { get; set; }

    public bool IsAtMaxLevel => Level >= template.MaxLevel;

    private static T Parse<T>(string text, T unknown)
        where T : struct, Enum =>
        Enum.TryParse<T>(text, out var value) && Enum.IsDefined(value) ? value : unknown;
}

using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

/// <summary>What has become of one zone.</summary>
public sealed class ZoneModel(string id, ZoneStaticModel template)
{
    public string Id => id;

    /// <summary>What the designers set for all zones of its kind.</summary>
    public ZoneStaticModel Template => template;

    public ZoneGroupType Type { get; } = template.GroupType.ToEnum(ZoneGroupType.Unknown);

    public ZoneType ZoneType { get; } = template.ZoneType.ToEnum(ZoneType.Furniture);

    /// <summary>0 is a plot on which nothing stands yet.</summary>
    public int Level { get; set; }

    public bool IsAtMaxLevel => Level >= template.MaxLevel;
}

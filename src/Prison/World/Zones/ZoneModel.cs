using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Zones;

/// <summary>What has become of one zone.</summary>
public sealed class ZoneModel(string id, ZoneStaticModel template)
{
    public string Id => id;

    /// <summary>What the designers set for all zones of its kind.</summary>
    public ZoneStaticModel Template => template;

    /// <summary>0 is a plot on which nothing stands yet.</summary>
    public int Level { get; set; }

    public bool IsAtMaxLevel => Level >= template.MaxLevel;
}

namespace Gatehouse.Prison.World.Zones;

/// <summary>The necesities: what prisoners need, and zones give.</summary>
public enum NecesityType
{
    Unknown = 0,
    Hunger = 1,
    Hygiene = 2,
    Security = 3,
    Fun = 4,
    Health = 5,
    Comfort = 6,
}

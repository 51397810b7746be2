namespace Gatehouse.Prison.World.Zones;

/// <summary>How dangerous the prisoners of a sector are.</summary>
public enum Danger
{
    Low = 0,
    Mid = 1,
    High = 2,
}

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

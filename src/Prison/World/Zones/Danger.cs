namespace Gatehouse.Prison.World.Zones;

/// <summary>How dangerous the prisoners of a sector are.</summary>
public enum Danger
{
    Low = 0,
    Mid = 1,
    High = 2,
}

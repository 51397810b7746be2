namespace Gatehouse.Prison.World.Zones;

public sealed record ZonesSettings
{
    /// <summary>Seconds of building work done in a second, by the number of builders at work.</summary>
    public float[] BuildSpeedFactors { get; init; } = [0f, 1f];
}

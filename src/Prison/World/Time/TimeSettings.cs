namespace Gatehouse.Prison.World.Time;

public sealed record TimeSettings
{
    public int RealSecondsForGameHour { get; init; } = 15;

    /// <summary>Where clocks count to twelve twice a day.</summary>
    public string[] CountryCodesWithAMPMFormat { get; init; } = [];
}

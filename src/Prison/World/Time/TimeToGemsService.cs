namespace Gatehouse.Prison.World.Time;

public sealed record TimeToGemsSettings
{
    /// <summary>The seconds of construction that one gem buys.</summary>
    public int TimeForOneGem { get; init; } = 60;
}

/// <summary>What it costs not to wait.</summary>
public sealed class TimeToGemsService(TimeToGemsSettings settings)
{
    public int GetGemsCost(float seconds) => (int)MathF.Ceiling(seconds / settings.TimeForOneGem);
}

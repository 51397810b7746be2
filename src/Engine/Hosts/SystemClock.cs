using System.Diagnostics;

namespace Gatehouse.Engine.Hosts;

/// <summary>The clock of a program in a window: real time and date are the system's.</summary>
public sealed class SystemClock : Clock
{
    private readonly long _start = Stopwatch.GetTimestamp();

    public override double RealTime => Stopwatch.GetElapsedTime(_start).TotalSeconds;

    public override DateTime UtcNow => DateTime.UtcNow;

    public override TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    public override bool IsStepped => false;
}

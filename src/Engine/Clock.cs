namespace Gatehouse.Engine;

/// <summary>The host's clock: the host says how much real time has passed, once a frame.</summary>
public class Clock : IClock
{
    /// <summary>A longer frame counts as this much, so that a stall is no jump.</summary>
    public const float LongestFrame = 1f / 3f;

    public double Time { get; private set; }

    public float DeltaTime { get; private set; }

    public virtual double RealTime { get; private set; }

    public long FrameCount { get; private set; }

    public virtual DateTime UtcNow => StartedAt.AddSeconds(RealTime);

    public virtual TimeZoneInfo TimeZone => TimeZoneInfo.Utc;

    public virtual bool IsStepped => true;

    /// <summary>The date at which a stepped clock starts.</summary>
    public DateTime StartedAt { get; init; } = new(2026, 1, 1, 8, 0, 0, DateTimeKind.Utc);

    /// <summary>Begins the next frame, <paramref name="seconds"/> after the last one.</summary>
    public void Step(float seconds)
    {
        DeltaTime = Math.Clamp(seconds, 0f, LongestFrame);
        Time += DeltaTime;
        RealTime += seconds;
        FrameCount++;
    }

    /// <summary>Real time goes by without a frame, as while the program is minimised.</summary>
    public void Skip(double seconds) => RealTime += seconds;
}

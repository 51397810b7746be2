namespace Gatehouse.Engine;

/// <summary>All time comes from here. Nothing else in the game asks the system for it.</summary>
public interface IClock
{
    /// <summary>Seconds of game time since the start. Stalls are cut, pauses of the program left out.</summary>
    double Time { get; }

    /// <summary>Seconds of game time that this frame adds.</summary>
    float DeltaTime { get; }

    /// <summary>Seconds since the start as a watch on the wall counts them.</summary>
    double RealTime { get; }

    long FrameCount { get; }

    DateTime UtcNow { get; }

    TimeZoneInfo TimeZone { get; }

    /// <summary>Time only goes on when the host says so, however long anything takes.</summary>
    bool IsStepped { get; }
}

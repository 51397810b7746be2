using System.Numerics;

namespace Gatehouse.Framework.World.Walk;

/// <summary>A part of a way, with the times on the walk clock at which a body passes its ends.</summary>
public readonly record struct UnitWalkSegment
{
    /// <summary>A straight part of the way.</summary>
    public UnitWalkSegment(double startTime, Vector3 start, Vector3 end, float speed)
    {
        (InUse, StartTime, Start, End) = (true, startTime, start, end);
        MaxTimeToReachEnd = Vector3.Distance(start, end) / speed;
    }

    /// <summary>A curve around a corner. It takes as long as the straight line between its ends.</summary>
    public UnitWalkSegment(double startTime, Vector3 start, Vector3 end, float speed, Vector3 curvePivotPoint)
        : this(startTime, start, end, speed)
    {
        (IsCurve, CurvePivotPoint) = (true, curvePivotPoint);
    }

    public bool InUse { get; init; }

    public bool IsCurve { get; init; }

    public double StartTime { get; init; }

    /// <summary>Seconds from start to end.</summary>
    public float MaxTimeToReachEnd { get; init; }

    public Vector3 Start { get; init; }

    public Vector3 End { get; init; }

    /// <summary>The corner that a curve rounds off.</summary>
    public Vector3 CurvePivotPoint { get; init; }

    public double EndTime => StartTime + MaxTimeToReachEnd;

    public Vector3 Direction => Start == End ? Vector3.Zero : Vector3.Normalize(End - Start);

    /// <summary>The same part of a way, walked at another time and pace.</summary>
    public UnitWalkSegment At(double startTime, float speed) =>
        this with { StartTime = startTime, MaxTimeToReachEnd = Vector3.Distance(Start, End) / speed };

    /// <summary>How much of the way is done, from 0 to 1.</summary>
    public float ShareAt(double time)
    {
        var walked = (float)(time - StartTime);
        return walked <= 0f ? 0f : walked < MaxTimeToReachEnd ? walked / MaxTimeToReachEnd : 1f;
    }

    public Vector3 GetPositionAt(double time) => GetPosition(ShareAt(time));

    public Vector3 GetPosition(float share) => IsCurve
        ? Vector3.Lerp(Vector3.Lerp(Start, CurvePivotPoint, share), Vector3.Lerp(CurvePivotPoint, End, share), share)
        : Start + ((End - Start) * share);

    /// <summary>Where a body looks that follows the curve.</summary>
    public Vector3 GetCurveDirection(float share) => Vector3.Lerp(CurvePivotPoint - Start, End - CurvePivotPoint, share);
}

namespace Gatehouse.Framework.World.Walk;

/// <summary>The parts of a way that are still to be walked, the present one first.</summary>
public sealed class UnitWalkModel
{
    public const int MaxSegments = 2500;

    private const int FirstSize = 32;

    private UnitWalkSegment[] _segments = new UnitWalkSegment[FirstSize];
    private int _first;

    public int Count { get; private set; }

    /// <summary>The way had more segments than fit: its beginning is gone.</summary>
    public bool HasLostSegments { get; private set; }

    /// <summary>The segment that is walked now, or one that is not in use.</summary>
    public UnitWalkSegment Current => this[0];

    public UnitWalkSegment this[int index] => index < Count ? _segments[(_first + index) % _segments.Length] : default;

    /// <summary>Adds a segment at the end. When there is no more room, the oldest one has to go for it.</summary>
    public void Add(in UnitWalkSegment segment)
    {
        if (Count == MaxSegments)
        {
            HasLostSegments = true;
            Advance();
        }
        else if (Count == _segments.Length)
        {
            Grow();
        }

        _segments[(_first + Count) % _segments.Length] = segment;
        Count++;
    }

    public void Advance()
    {
        _first = (_first + 1) % _segments.Length;
        Count--;
    }

    public void Clear() => (_first, Count, HasLostSegments) = (0, 0, false);

    private void Grow()
    {
        var larger = new UnitWalkSegment[Math.Min(Count * 2, MaxSegments)];
        for (var i = 0; i < Count; i++)
        {
            larger[i] = this[i];
        }

        (_segments, _first) = (larger, 0);
    }
}

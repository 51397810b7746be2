using Gatehouse.Prison.Data;

namespace Gatehouse.Prison.World.Time;

/// <summary>The prison's timetable.</summary>
public sealed record ScheduleSettings
{
    public ScheduleEntry[] ScheduleEntries { get; init; } = [];
}

/// <summary>Something that is done every day at the same time.</summary>
public sealed record ScheduleEntry
{
    public string Id { get; init; } = "";

    public string IconName { get; init; } = "";

    public bool VisibleOnMenu { get; init; }

    /// <summary>Whether it is what the prisoners do.</summary>
    public bool PrisonerActivity { get; init; }

    /// <summary>The kind of zone that serves for it.</summary>
    public ZoneType? ZoneRelated { get; init; }

    public ScheduleTime[] ScheduleTimes { get; init; } = [];

    public bool IsActive(int unifiedTime)
    {
        foreach (var part in ScheduleTimes)
        {
            if (part.UnifiedTimeStarts <= unifiedTime && unifiedTime < part.UnifiedTimeEnds)
            {
                return true;
            }
        }

        return false;
    }
}

/// <summary>A part of the day; its end does not belong to it. What goes on through midnight has two.</summary>
public readonly record struct ScheduleTime(int UnifiedTimeStarts, int UnifiedTimeEnds);

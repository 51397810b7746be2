using Gatehouse.Engine.Logging;

namespace Gatehouse.Prison.World.Time;

/// <summary>Follows the timetable, and tells when something begins and ends.</summary>
public sealed class ScheduleService
{
    private readonly HashSet<string> _launched = [];

    public ScheduleService(ScheduleSettings settings)
    {
        foreach (var entry in settings.ScheduleEntries)
        {
            if (!ScheduleEntries.TryAdd(entry.Id, entry))
            {
                Log.Error($"#Schedule# The settings name the activity {entry.Id} twice. The first counts.");
            }

            if (Array.Exists(entry.ScheduleTimes, static time => time.UnifiedTimeEnds <= time.UnifiedTimeStarts))
            {
                Log.Error($"#Schedule# The activity {entry.Id} ends before it begins. What goes on through midnight has two times.");
            }
        }
    }

    /// <summary>Begins with the clock's next change, whatever goes on by then. What goes on at midnight begins once more.</summary>
    public event Action<string>? Started;

    public event Action<string>? Ended;

    public OrderedDictionary<string, ScheduleEntry> ScheduleEntries { get; } = [];

    /// <summary>Forgets what has begun.</summary>
    public void Initialize() => _launched.Clear();

    public void OnGameDayElapsed(int unifiedTime)
    {
        _launched.Clear();
        Refresh(unifiedTime);
    }

    /// <summary>Tells what begins and ends at this time, in the order of the timetable.</summary>
    public void Refresh(int unifiedTime)
    {
        foreach (var (id, entry) in ScheduleEntries)
        {
            var isActive = entry.IsActive(unifiedTime);
            if (isActive && _launched.Add(id))
            {
                Started?.Invoke(id);
            }
            else if (!isActive && _launched.Remove(id))
            {
                Ended?.Invoke(id);
            }
        }
    }

    /// <summary>Whether it has begun and not ended, as far as anybody was told.</summary>
    public bool IsLaunched(string id) => _launched.Contains(id);

    public bool IsScheduleEventActive(string id, int unifiedTime) =>
        ScheduleEntries.TryGetValue(id, out var entry) && entry.IsActive(unifiedTime);

    public ScheduleEntry? GetScheduleEntry(string id)
    {
        if (!ScheduleEntries.TryGetValue(id, out var entry))
        {
            Log.Error($"#Schedule# Entry key {id} was not found in Schedule dictionary");
        }

        return entry;
    }
}

using Gatehouse.Engine.Texts;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Prison.Menus.Schedule;

/// <summary>One line of the timetable: something that is done, and from when until when.</summary>
public sealed record ScheduledActivity(ScheduleEntry Entry, ScheduleTime Time)
{
    /// <summary>The part of it that has gone by, from 0 to 1.</summary>
    public float GetProgress(int gameTime)
    {
        var total = MinutesUntil(Time.UnifiedTimeEnds);
        return total == 0 ? 1 : Math.Min(1, (float)MinutesUntil(gameTime) / total);
    }

    /// <summary>Its very first minute does not count yet.</summary>
    public bool IsOn(int gameTime) =>
        MinutesUntil(gameTime) is > 0 and var gone && gone < MinutesUntil(Time.UnifiedTimeEnds);

    public string GetName(TextService texts) => texts.Get($"UI_ACTIVITY_{Entry.Id.ToUpperInvariant()}_NAME", "UI");

    public string GetDescription(TextService texts) => texts.Get($"UI_ACTIVITY_{Entry.Id.ToUpperInvariant()}_DESC", "UI");

    /// <summary>The day in its order. What goes on through midnight is one line.</summary>
    public static ScheduledActivity[] ListDay(IEnumerable<ScheduleEntry> entries)
    {
        var day = new List<ScheduledActivity>();
        foreach (var entry in entries)
        {
            for (var i = 0; i < entry.ScheduleTimes.Length; i++)
            {
                var time = entry.ScheduleTimes[i];
                if (time.UnifiedTimeEnds == UnifiedTime.Day && entry.ScheduleTimes.ElementAtOrDefault(i + 1) is { UnifiedTimeStarts: 0, UnifiedTimeEnds: > 0 and var end })
                {
                    time = time with { UnifiedTimeEnds = end };
                    i++;
                }

                day.Add(new ScheduledActivity(entry, time));
            }
        }

        return [.. day.OrderBy(static activity => activity.Time.UnifiedTimeStarts)];
    }

    private int MinutesUntil(int time) => UnifiedTime.ToMinutes(UnifiedTime.CalculateDuration(Time.UnifiedTimeStarts, time));
}

namespace Gatehouse.Prison.World.Time;

/// <summary>
/// A time of day as one number, hour x 100 + minute: 0 to 2359, and 2400 for the midnight that ends a day.
/// Durations are written likewise; a day is 2400 of them.
/// </summary>
public static class UnifiedTime
{
    public const int Hour = 100;
    public const int Day = 24 * Hour;
    public const int MinutesInDay = 24 * MinutesInHour;

    private const int MinutesInHour = 60;

    public static int FromMinutes(int minutes) => (minutes / MinutesInHour * Hour) + (minutes % MinutesInHour);

    public static int ToMinutes(int time) => (time / Hour * MinutesInHour) + (time % Hour);

    /// <summary>How long it is from one time to the other, which may be on the next day.</summary>
    public static int CalculateDuration(int from, int to) =>
        FromMinutes(ToMinutes(to) - ToMinutes(from) + (to < from ? MinutesInDay : 0));

    /// <summary>The time of day so much later. A negative duration leads back, also into the day before.</summary>
    public static int AddUnifiedDurationToTime(int time, int duration) =>
        FromMinutes((ToMinutes(time) + ToMinutes(duration) + MinutesInDay) % MinutesInDay);

    /// <summary>"07:05", and "24:00" for the end of a day.</summary>
    public static string ToReadable24HoursFormat(int time) =>
        $"{time / Hour:00}:{time % Hour:00}";

    /// <summary>"12:15 AM" for a quarter past midnight.</summary>
    public static string ToReadableAMPMFormat(int time)
    {
        var hour = time / Hour;
        var shown = hour is 0 ? 12 : hour > 12 ? hour - 12 : hour;
        return $"{shown:00}:{time % Hour:00} {(hour > 11 ? "PM" : "AM")}";
    }
}

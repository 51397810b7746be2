namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>Dates as whole seconds since the beginning of 1970, and back.</summary>
public static class DateTimeExtensions
{
    private static readonly DateTime StartDate = new(1970, 1, 1);

    public static int ToTimestamp(this DateTime date) => (int)(date - StartDate).TotalSeconds;

    public static DateTime ToDateTime(this int value) => StartDate.AddSeconds(value);

    /// <summary>The midnight with which the week of a date began.</summary>
    public static DateTime StartOfWeek(this DateTime dateTime, DayOfWeek startofWeek) =>
        dateTime.Date.AddDays(-((dateTime.DayOfWeek - startofWeek + 7) % 7));
}

/*
 * Splits a length of time into units, from a highest down to a lowest, and writes them as a clock
 * or as a readable list. The overloads for float and TimeSpan round down to whole seconds and call
 * the one for int. That one gives ProcessTime a callback which appends a single unit and reports
 * whether it did; ProcessTime does the division, passes the remainder down and counts the units
 * written.
 */
using System.Text;

namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>
/// Goes from the shortest to the longest: the values index the two arrays below, and ProcessTime
/// steps down through them. The names become parts of text keys.
/// </summary>
public enum TimeUnit
{
    SECOND,
    MINUTE,
    HOUR,
    DAY,
}

/// <summary>Lengths of time, in seconds, as texts: "2:05", "1h 2m 5s". The highest unit takes all that is left for it.</summary>
public static class TimeExtensionsUtil
{
    /// <summary>Any number of units.</summary>
    private const int All = -1;

    private static readonly string[] TimeUnitShortNames = ["s", "m", "h", "d"];
    private static readonly int[] TimeUnitDurations = [1, 60, 60 * 60, 24 * 60 * 60];

    /// <summary>Adds one unit to the text, and says whether it did.</summary>
    private delegate bool OnProcessTimeUnit(StringBuilder text, int amount, TimeUnit unit, bool isLowest);

    /// <summary>
    /// Units of zero are kept, so 5 gives "0:05". With the default units 3725 gives "62:05", and
    /// with HOUR as the highest "1:02:05".
    /// </summary>
    public static string ToCronometer(this int value, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.MINUTE) =>
        ProcessTime(value, All, lowestTimeUnit, highestTimeUnit, static (text, amount, _, _) =>
        {
            // Only the first amount goes without a leading zero; an empty text is the sign that it
            // is the first.
            text.Append(text.Length > 0 ? $":{amount:00}" : $"{amount}");
            return true;
        });

    public static string ToCronometer(this float value, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.MINUTE) =>
        WholeSeconds(value).ToCronometer(lowestTimeUnit, highestTimeUnit);

    public static string ToCronometer(this TimeSpan value, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.MINUTE) =>
        WholeSeconds(value.TotalSeconds).ToCronometer(lowestTimeUnit, highestTimeUnit);

    /// <summary>Leaves out units of which there is none, and all after the first so many.</summary>
    public static string ToShortReadableTime(this int value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        ProcessTime(value, maxTimeUnits, lowestTimeUnit, highestTimeUnit, static (text, amount, unit, isLowest) =>
            AppendReadable(text, amount, GetTimeUnitShortName(amount, unit), isLowest));

    public static string ToShortReadableTime(this float value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        WholeSeconds(value).ToShortReadableTime(maxTimeUnits, lowestTimeUnit, highestTimeUnit);

    public static string ToShortReadableTime(this TimeSpan value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        WholeSeconds(value.TotalSeconds).ToShortReadableTime(maxTimeUnits, lowestTimeUnit, highestTimeUnit);

    /// <summary>As the short form, with the names of the units in the player's language.</summary>
    public static string ToLongReadableTime(this int value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        ProcessTime(value, maxTimeUnits, lowestTimeUnit, highestTimeUnit, static (text, amount, unit, isLowest) =>
            AppendReadable(text, amount, GetTimeUnitLongName(amount, unit), isLowest));

    public static string ToLongReadableTime(this float value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        WholeSeconds(value).ToLongReadableTime(maxTimeUnits, lowestTimeUnit, highestTimeUnit);

    public static string ToLongReadableTime(this TimeSpan value, int maxTimeUnits = All, TimeUnit lowestTimeUnit = TimeUnit.SECOND, TimeUnit highestTimeUnit = TimeUnit.DAY) =>
        WholeSeconds(value.TotalSeconds).ToLongReadableTime(maxTimeUnits, lowestTimeUnit, highestTimeUnit);

    /// <summary>In seconds.</summary>
    public static int GetTimeUnitDuration(TimeUnit unit) => TimeUnitDurations[(int)unit];

    public static string GetTimeUnitShortName(int timeLapsed, TimeUnit unit) => TimeUnitShortNames[(int)unit];

    /// <summary>The name as it follows its number: a space and the text.</summary>
    public static string GetTimeUnitLongName(int timeLapsed, TimeUnit unit) => " " + CommonTexts.Name(unit.ToString(), timeLapsed == 1);

    /// <summary>
    /// Rounds down, so 59.9 seconds still count as 59.
    /// </summary>
    private static int WholeSeconds(double seconds) => (int)Math.Floor(seconds);

    private static bool AppendReadable(StringBuilder text, int amount, string unit, bool isLowest)
    {
        // A zero is skipped unless the lowest unit is reached with nothing written, so 3600 gives
        // "1h" but 0 gives "0s" and not an empty text.
        if (amount <= 0 && !(isLowest && text.Length == 0))
        {
            return false;
        }

        text.Append(text.Length > 0 ? " " : "").Append(amount).Append(unit);
        return true;
    }

    private static string ProcessTime(int value, int maxTimeUnits, TimeUnit lowestTimeUnit, TimeUnit highestTimeUnit, OnProcessTimeUnit processTimeUnitCallback)
    {
        var text = new StringBuilder();
        var written = 0;
        // If the highest unit is below the lowest, the loop never runs and the text is empty.
        // After SECOND the value falls to -1, which ends the loop.
        for (var unit = highestTimeUnit; unit >= lowestTimeUnit; unit--)
        {
            var (amount, rest) = Math.DivRem(value, GetTimeUnitDuration(unit));
            // The callback must come first, since only units it has written are counted: 3605 with
            // a limit of two gives "1h 5s", the missing minutes taking no place. A negative limit,
            // as in All, never stops the loop.
            if (processTimeUnitCallback(text, amount, unit, unit == lowestTimeUnit) && ++written >= maxTimeUnits && maxTimeUnits >= 0)
            {
                break;
            }

            // What is left at a break is dropped and not rounded, so 3599 with a limit of one
            // gives "59m".
            value = rest;
        }

        return text.ToString();
    }
}

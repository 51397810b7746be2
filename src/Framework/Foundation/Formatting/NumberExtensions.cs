/*
 * Writes numbers with grouped thousands in a fixed format, whatever the culture of the machine.
 * Integers are formatted directly, while float and double values pass through a Write overload
 * that turns them into decimal first if they fit.
 */
using System.Globalization;

namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>Numbers with their thousands apart, by commas or by spaces.</summary>
public static class NumberExtensions
{
    /// <summary>
    /// Stays below the largest decimal, about 7.9e28, beyond which the cast throws an
    /// OverflowException. NaN and the infinities fail the comparison as well and are formatted as
    /// they are.
    /// </summary>
    private const float LargestDecimal = 1e28f;

    private static readonly NumberFormatInfo Nfi = new() { NumberGroupSeparator = " " };

    public static string ToCommaSeparated(this int value, string format = "N0") => value.ToString(format, CultureInfo.InvariantCulture);

    public static string ToCommaSeparated(this uint value, string format = "N0") => value.ToString(format, CultureInfo.InvariantCulture);

    public static string ToCommaSeparated(this float value, string format = "N2") => Write(value, format, CultureInfo.InvariantCulture);

    public static string ToCommaSeparated(this double value, string format = "N2") => Write(value, format, CultureInfo.InvariantCulture);

    public static string ToSpaceSeparated(this int value, string format = "#,0") => value.ToString(format, Nfi);

    public static string ToSpaceSeparated(this float value, string format = "#,0.00") => Write(value, format, Nfi);

    public static string ToSpaceSeparated(this double value, string format = "#,0.00") => Write(value, format, Nfi);

    // A decimal number rounds halves up, as people do; a binary one to the even neighbour.
    private static string Write(float value, string format, IFormatProvider culture) =>
        MathF.Abs(value) < LargestDecimal ? ((decimal)value).ToString(format, culture) : value.ToString(format, culture);

    /// <summary>
    /// The cast keeps about fifteen significant digits of a double, against seven in the float
    /// overload.
    /// </summary>
    private static string Write(double value, string format, IFormatProvider culture) =>
        Math.Abs(value) < LargestDecimal ? ((decimal)value).ToString(format, culture) : value.ToString(format, culture);
}

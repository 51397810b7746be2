/*
 * Shortens large amounts by dividing them down until they fit a unit, named by a short sign or by
 * a translated word. The formatting methods differ in decimals, kind of name and time suffix, and
 * all lead to Write, which picks the unit and leaves the digits to NumberExtensions. Most return
 * the number and hand the unit out through unitStr, so a caller must show both to keep the scale.
 */
namespace Gatehouse.Framework.Foundation.Formatting;

/// <summary>Amounts in a short form: "12.50", "12,345", "123.457M".</summary>
public static class ExtensionsUtil
{
    /// <summary>Each is a thousand times the one before.</summary>
    public enum NumberUnit
    {
        /// <summary>
        /// The values are indexes into UnitShortNames and the names become parts of text keys, so
        /// neither order nor spelling can change alone.
        /// </summary>
        MILLION,
        BILLION,
        TRILLION,
        QUADRILLION,
        QUINTILLION,
        SEXTILLION,
        SEPTILLION,
        OCTILLION,
        NONILLION,
        DECILLION,
        UNDECILLION,
        DUODECILLION,
        TREDECILLION,
        QUATTORDECILLION,
        QUINDECILLION,
        SEXDECILLION,
        SEPTENDECILLION,
        OCTODECILLION,
        NOVEMDECILLION,
        VIGINTILLION,
        UNVIGINTILLION,
        DUOVIGINTILLION,
        TRESVIGINTILLION,
        QUATTUORVIGINTILLION,
        QUINQUAVIGINTILLION,
        SESVIGINTILLION,
        SEPTEMVIGINTILLION,
        OCTOVIGINTILLION,
        NOVEMVIGINTILLION,
        TRIGINTILLION,
        UNTRIGINTILLION,
        DUOTRIGINTILLION,
        TRESTRIGINTILLION,
        QUATTUORTRIGINTILLION,
        QUINQUATRIGINTILLION,
        SESTRIGINTILLION,
        SEPTENTRIGINTILLION,
        OCTOTRIGINTILLION,
        NOVENTRIGINTILLION,
        A_LOT,
    }

    /// <summary>
    /// With all decimals, 99,999,999 is still written in full, while 100,000,000 becomes "100.000"
    /// and "M".
    /// </summary>
    private const double FirstShortened = 100_000_000;

    // What would be rounded to a thousand is one of the next unit.
    private const double NextUnit = 999.99999999;

    /// <summary>
    /// One entry for each NumberUnit, in the same order. Case matters: "q" and "Q" are different
    /// units.
    /// </summary>
    private static readonly string[] UnitShortNames =
    [
        "M", "B", "T", "q", "Q", "s", "S", "o", "N", "d",
        "U", "D", "Td", "qd", "Qd", "sd", "Sd", "Od", "Nd", "V",
        "Uv", "Dv", "Tv", "qv", "Qv", "sv", "Sv", "Ov", "Nv", "Tg",
        "Ut", "Dt", "Tt", "qt", "Qt", "st", "St", "Ot", "Nt", "[X]",
    ];

    /// <summary>How the number is written.</summary>
    private enum Decimals
    {
        None,

        /// <summary>Two, but only below a hundred.</summary>
        OfSmall,

        /// <summary>As those of small ones, and three before a unit.</summary>
        All,
    }

    /// <summary>The short text with its unit: what every money label shows.</summary>
    public static string ToShortUnitWithUnits(this double value) => value.ToShortUnit(out var unit) + unit;

    public static string ToShortUnitWithUnitsNoDecimals(this double value) => value.ToShortNoDecimalsUnit(out var unit) + unit;

    public static string ToShortUnit(this double value, out string unitStr) =>
        Write(value, Decimals.All, GetUnitShortName, out unitStr);

    public static string ToShortNoDecimalsUnit(this double value, out string unitStr) =>
        Write(value, Decimals.None, GetUnitShortName, out unitStr);

    /// <summary>
    /// Gives "12.50" for 12.5, but "123" and "M" for 123,456,789.
    /// </summary>
    public static string ToShortNoDecimalsInUnit(this double value, out string unitStr) =>
        Write(value, Decimals.OfSmall, GetUnitShortName, out unitStr);

    public static string ToLongUnit(this double value, out string unitStr) =>
        Write(value, Decimals.All, GetUnitLongName, out unitStr);

    public static string ToLongNoDecimalsUnit(this double value, out string unitStr) =>
        Write(value, Decimals.None, GetUnitLongName, out unitStr);

    public static string ToPerSecondUnit(this double value, out string unitStr) =>
        Write(value, Decimals.All, GetUnitShortName, out unitStr, "/sec");

    public static string ToNoDecimalsPerMinuteUnit(this double value, out string unitStr) =>
        Write(value, Decimals.None, GetUnitShortName, out unitStr, "/min");

    public static string ToNoDecimalsNoUnit(this double value) => value.ToShortNoDecimalsUnit(out _);

    /// <summary>
    /// The amount has no influence here; the parameter lets the method fit the delegate that Write
    /// takes.
    /// </summary>
    public static string GetUnitShortName(double unitValue, NumberUnit unit) => UnitShortNames[(int)unit];

    public static string GetUnitLongName(double unitValue, NumberUnit unit) => CommonTexts.Name(unit.ToString(), unitValue == 1);

    private static string Write(double value, Decimals decimals, Func<double, NumberUnit, string> name, out string unitStr, string time = "")
    {
        unitStr = time;
        if (value < FirstShortened)
        {
            // Negative amounts of any size end here too, because they are below the limit; Abs
            // only decides about their decimals.
            return value.ToCommaSeparated(Math.Abs(value) < 100 && decimals != Decimals.None ? "N2" : "N0");
        }

        var unit = NumberUnit.MILLION;
        value /= 1_000_000;
        // For 1,500,000,000 the value starts as 1500 million and one pass makes it 1.5 billion.
        // The check on A_LOT also ends the loop for infinity, which division never makes smaller.
        while (value >= NextUnit && unit < NumberUnit.A_LOT)
        {
            value /= 1000;
            unit++;
        }

        if (unit == NumberUnit.A_LOT)
        {
            // Here the words replace the number, so the unit is left empty, without the time
            // suffix.
            unitStr = "";
            return CommonTexts.Name(nameof(NumberUnit.A_LOT), isOne: true);
        }

        // The name depends on the divided value: exactly 1,000,000,000 gives 1 and so the
        // singular, 1.5 billion the plural.
        unitStr = name(value, unit) + time;
        return ((float)value).ToCommaSeparated(decimals == Decimals.All ? "N3" : "N0");
    }
}

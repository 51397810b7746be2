/*
 * Pins down the exact text that the formatting extensions give for money, durations, dates, names
 * and languages. The tests share no state: each passes literals to an extension method and
 * compares the result. The chosen values sit on the borders where the output changes form, so a
 * change in rounding, in a unit limit or in a default shows up as a different string.
 */
using Gatehouse.Framework.Foundation.Formatting;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class FormattingTests
{
    /// <summary>
    /// Below 100 million the number is written out, with two decimals when small; from there on it
    /// takes three decimals and a unit. 999,999,500 is 999.9995 million and so rounds to 1,000.000M
    /// without moving up to B. A negative amount is not shortened, and past the last unit a text
    /// key stands in for the number.
    /// </summary>
    [Theory]
    [InlineData(12.5, "12.50")]
    [InlineData(12345.4, "12,345")]
    [InlineData(99_999_999.9, "100,000,000")]
    [InlineData(100_000_000, "100.000M")]
    [InlineData(123_456_789, "123.457M")]
    [InlineData(999_999_000, "999.999M")]
    [InlineData(999_999_500, "1,000.000M")]
    [InlineData(999_999_999.995, "1.000B")]
    [InlineData(2.5e12, "2.500T")]
    [InlineData(2.5e120, "2.500Nt")]
    [InlineData(1e123, "CM_A_LOT")]
    [InlineData(-50, "-50.00")]
    [InlineData(-5_000_000_000, "-5,000,000,000")]
    public void Money_is_short_and_exact_enough(double value, string expected) => Assert.Equal(expected, value.ToShortUnitWithUnits());

    [Theory]
    [InlineData("abcde", "ab cd e")]
    [InlineData("", "")]
    public void A_text_falls_into_pieces(string text, string pieces) => Assert.Equal(pieces, string.Join(" ", text.Chop(2)));

    [Fact]
    public void Other_short_forms_differ_in_decimals_and_names()
    {
        Assert.Equal("123M", 123_456_789d.ToShortUnitWithUnitsNoDecimals());
        // Tuple elements are evaluated from left to right, so the call has set unit before the
        // second element reads it. A value too small for a unit keeps its two decimals here and
        // yields an empty unit.
        Assert.Equal(("12.50", ""), (12.5.ToShortNoDecimalsInUnit(out var unit), unit));
        Assert.Equal(("2.500", "B/sec"), (2.5e9.ToPerSecondUnit(out unit), unit));
        Assert.Equal(("13", "/min"), (12.5.ToNoDecimalsPerMinuteUnit(out unit), unit));
        Assert.Equal(("1.000", "CM_BILLION"), (1e9.ToLongUnit(out unit), unit));
        // 2.5 rounds up to 3, and the name takes its plural form, unlike the single billion above.
        Assert.Equal(("3", "CM_BILLIONS"), (2.5e9.ToLongNoDecimalsUnit(out unit), unit));
        Assert.Equal("1 234.50", 1234.5.ToSpaceSeparated());
    }

    [Fact]
    public void Times_read_as_clocks_and_in_words()
    {
        // Minutes are the highest unit unless the caller asks for more, so 3725 seconds give
        // 62:05, or 1:02:05 with hours. Fractions are cut and not rounded: 59.9 gives 0:59.
        Assert.Equal(
            ["2:05", "62:05", "1:02:05", "0:00", "0:59"],
            [125.ToCronometer(), 3725.ToCronometer(), 3725.ToCronometer(highestTimeUnit: TimeUnit.HOUR), 0.ToCronometer(), 59.9f.ToCronometer()]);
        // Parts that are zero are left out, except that zero itself reads 0s. 90,061 is 1d 1h 1m
        // 1s, of which the argument 2 keeps the first two parts.
        Assert.Equal(
            ["1h 2m 5s", "1h", "0s", "1d 1h", "25h", "59s"],
            [
                3725.ToShortReadableTime(), 3600.ToShortReadableTime(), 0.ToShortReadableTime(), 90_061.ToShortReadableTime(2),
                90_000.ToShortReadableTime(highestTimeUnit: TimeUnit.HOUR), 59.9f.ToShortReadableTime(),
            ]);
        Assert.Equal("1 CM_HOUR 2 CM_MINUTES 5 CM_SECONDS", TimeSpan.FromSeconds(3725).ToLongReadableTime());
    }

    [Fact]
    public void Dates_are_whole_seconds_and_weeks_begin_on_their_day()
    {
        Assert.Equal((0, 86_400), (new DateTime(1970, 1, 1).ToTimestamp(), 86_400.ToDateTime().ToTimestamp()));
        var sunday = new DateTime(2026, 1, 11, 13, 0, 0);
        // The 11th is a Sunday, so a week from Monday began six days earlier; the time of day is
        // dropped.
        Assert.Equal(new DateTime(2026, 1, 5), sunday.StartOfWeek(DayOfWeek.Monday));
        Assert.Equal(new DateTime(2026, 1, 11), sunday.StartOfWeek(DayOfWeek.Sunday));
    }

    /// <summary>
    /// An underscore goes where a small letter meets a capital, and replaces a space. HTTPCode has
    /// no such meeting and stays whole.
    /// </summary>
    [Theory]
    [InlineData("MoneyAmount", "Money_Amount")]
    [InlineData("video watched", "video_watched")]
    [InlineData("HTTPCode", "HTTPCode")]
    [InlineData("a", "a")]
    [InlineData("", "")]
    public void Names_are_cut_at_their_words(string name, string expected) => Assert.Equal(expected, name.ToUnderscoreSeparated());

    /// <summary>
    /// Only the exact name of a member counts: neither another case nor the number 1, which is
    /// Monday's value, is accepted.
    /// </summary>
    [Theory]
    [InlineData("Monday", DayOfWeek.Monday)]
    [InlineData("monday", DayOfWeek.Friday)]
    [InlineData("1", DayOfWeek.Friday)]
    [InlineData(null, DayOfWeek.Friday)]
    public void A_name_without_member_gives_the_default(string? name, DayOfWeek expected) =>
        Assert.Equal(expected, name.ToEnum(DayOfWeek.Friday));

    [Theory]
    [InlineData("es_ES.UTF-8", "Spanish")]
    [InlineData("pt", "Portuguese")]
    [InlineData("C.UTF-8", "English")]
    [InlineData("", "English")]
    public void The_game_server_knows_languages_by_their_english_names(string locale, string language) =>
        Assert.Equal(language, LanguageUtil.GetLanguage(locale));
}

/*
 * Turns a measurement into its line of text and its verdict at once, when it is made. Each factory
 * pairs a sign with the same comparison, bound included, so the two must be changed together.
 */
using System.Globalization;

namespace Gatehouse.Benchmarks;

/// <summary>One measured number beside its bound, as in "walk.step.ratio 2.4 &lt;= 3".</summary>
public sealed record Figure
{
    private const int FirstWithoutFraction = 100;

    private readonly string _line;

    private Figure(string name, double value, string relation, double bound, bool isKept) =>
        (_line, IsKept) = ($"{name} {Text(value)} {relation} {Text(bound)}", isKept);

    public bool IsKept { get; }

    public static Figure AtMost(string name, double value, double bound) => new(name, value, "<=", bound, value <= bound);

    public static Figure AtLeast(string name, double value, double bound) => new(name, value, ">=", bound, value >= bound);

    public override string ToString() => _line;

    /// <summary>
    /// 2.447 becomes "2.45" and 149.6 becomes "150". The verdict uses the unrounded value: 3.001
    /// beside 3 reads "3 &lt;= 3" and is not kept.
    /// </summary>
    private static string Text(double value) =>
        value.ToString(Math.Abs(value) < FirstWithoutFraction ? "G3" : "F0", CultureInfo.InvariantCulture);
}

using Gatehouse.Prison.People.Prisoners;

namespace Gatehouse.Benchmarks;

/// <summary>A whole day of a full prison, and of one in which eight times as many share the cells.</summary>
public sealed class DayMeasurement : Measurement
{
    private const int Crowd = 300;

    private static readonly double SecondsInDay = Amount(360);

    public override string Name => "day";

    public override IEnumerable<Figure> Measure()
    {
        using var prison = new PlayedPrison();
        yield return Figure.AtMost("day.seconds", TimeDay(prison), 1.5);

        prison.FillCells(Crowd);
        yield return Figure.AtMost($"day.seconds.{prison.Get<PrisonersSystem>().Prisoners.Count}", TimeDay(prison), 4);
    }

    /// <summary>The second day is measured: by then the code is warm.</summary>
    private static double TimeDay(PlayedPrison prison)
    {
        prison.Host.Run(SecondsInDay);
        return Time(() => prison.Host.Run(SecondsInDay)) / 1000;
    }
}

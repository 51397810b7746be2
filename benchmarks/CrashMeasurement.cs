using Gatehouse.KilledWriter;

namespace Gatehouse.Benchmarks;

/// <summary>Kills a program a thousand times while it saves. Each time this state or the one before must be there, whole.</summary>
public sealed class CrashMeasurement : Measurement
{
    private const int Kills = 1000;

    public override string Name => "crash";

    public override IEnumerable<Figure> Measure()
    {
        var lost = 0;
        Parallel.For(0, Kills, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 }, seed =>
        {
            if (Trial.Run(new Random(seed)) is { } loss)
            {
                Interlocked.Increment(ref lost);
                Console.Error.WriteLine(loss);
            }
        });
        yield return Figure.AtMost("crash.lost.states", lost, 0);
    }
}

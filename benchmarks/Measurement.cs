using System.Diagnostics;
using System.Runtime;

namespace Gatehouse.Benchmarks;

/// <summary>Something that must be fast. Derive from it anywhere in this project, and <c>./bench</c> finds it.</summary>
/// <remarks>Machines are shared: compare with something measured beside it, by <see cref="Ratio"/>, where you can.</remarks>
public abstract class Measurement
{
    public const string BriefOption = "--brief";

    private const int BriefPart = 100;

    /// <summary>Only shows that everything can still be measured: little is done, and the figures tell nothing.</summary>
    public static readonly bool IsBrief = Environment.GetCommandLineArgs().Contains(BriefOption);

    private static readonly int Runs = IsBrief ? 1 : 15;

    // The runtime compiles what is called often a second time, after a while. Once it has compiled nothing for so long, it is done.
    private static readonly double WarmUpMilliseconds = Amount(600);

    /// <summary>What <c>./bench NAME</c> asks for; the names of its figures begin with it.</summary>
    public abstract string Name { get; }

    public abstract IEnumerable<Figure> Measure();

    /// <summary>How much of something is done: all of it, or a small part when the measurement is brief.</summary>
    protected static int Amount(int full) => IsBrief ? Math.Max(1, full / BriefPart) : full;

    /// <summary>The least time of the work when it is warm.</summary>
    protected static double Milliseconds(Action work)
    {
        WarmUp(work);
        return Fastest(() => Time(work));
    }

    /// <summary>How many times longer the work takes than the yardstick. Both take turns, so that a busy machine slows both.</summary>
    protected static double Ratio(Action work, Action yardstick)
    {
        WarmUp(work);
        WarmUp(yardstick);
        return Median(() => Time(work) / Time(yardstick));
    }

    /// <summary>The bytes that this thread allocates for the work, after one run to warm up.</summary>
    protected static long AllocatedBytes(Action work)
    {
        work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>The least of several measurements: whatever else the machine does only adds to them.</summary>
    protected static double Fastest(Func<double> measure) => Enumerable.Range(0, Runs).Min(_ => measure());

    /// <summary>The median of several measurements.</summary>
    protected static double Median(Func<double> measure)
    {
        var values = new double[Runs];
        for (var i = 0; i < Runs; i++)
        {
            values[i] = measure();
        }

        Array.Sort(values);
        return values[Runs / 2];
    }

    /// <summary>The milliseconds that the work takes this once.</summary>
    protected static double Time(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Does the work until the runtime has compiled it for good.</summary>
    protected static void WarmUp(Action work)
    {
        var compiled = 0L;
        for (var spent = 0d; spent < WarmUpMilliseconds; spent += Time(work))
        {
            if (JitInfo.GetCompiledMethodCount() is var count && count != compiled)
            {
                (compiled, spent) = (count, 0);
            }
        }
    }
}

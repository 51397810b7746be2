using Gatehouse.KilledWriter;

namespace Gatehouse.Benchmarks;

/// <summary>
/// Kills a program a thousand times while it saves: each time this state or the one before must be there, whole. Then kills the
/// game itself while its player buys: he must have paid once for what he has got once, or nothing at all.
/// </summary>
public sealed class CrashMeasurement : Measurement
{
    private const int KillsOfPlayer = 5;
    private const int LongestShopping = 300;

    private static readonly int Kills = Amount(1000);
    private static readonly int Players = Amount(8);

    private static readonly ParallelOptions HalfTheMachine = new() { MaxDegreeOfParallelism = (Environment.ProcessorCount + 1) / 2 };

    public override string Name => "crash";

    public override IEnumerable<Figure> Measure()
    {
        yield return Figure.AtMost("crash.lost.states", Count(Kills, seed => Trial.Run(new Random(seed)) is { } loss ? [loss] : []), 0);
        yield return Figure.AtMost("crash.lost.purchases", Count(Players, seed => KillPlayer(new Random(seed))), 0);
    }

    private static int Count(int trials, Func<int, IEnumerable<string>> run)
    {
        var lost = 0;
        Parallel.For(0, trials, HalfTheMachine, seed =>
        {
            foreach (var loss in run(seed))
            {
                Interlocked.Increment(ref lost);
                Console.Error.WriteLine(loss);
            }
        });
        return lost;
    }

    /// <summary>Kills the same player's game again and again.</summary>
    private static IEnumerable<string> KillPlayer(Random random)
    {
        var folder = Directory.CreateTempSubdirectory("gatehouse-killed-").FullName;
        string[] possible = [];
        for (var kill = 0; kill <= KillsOfPlayer; kill++)
        {
            using var game = Shopper.Start(Path.Combine(folder, "player"));
            game.StandardOutput.ReadLine();
            Thread.Sleep(random.Next(LongestShopping));
            var hasEnded = game.HasExited;
            game.Kill();
            var seen = game.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
            if (hasEnded)
            {
                yield return $"After kill {kill} the game ended by itself";
            }

            if (seen.Length == 0)
            {
                continue;
            }

            if (possible.Length > 0 && !possible.Contains(seen[0]))
            {
                yield return $"After kill {kill} there is {seen[0]} instead of {string.Join(" or ", possible)}";
            }

            possible = seen[^Math.Min(seen.Length, 2)..];
        }

        Directory.Delete(folder, recursive: true);
    }
}

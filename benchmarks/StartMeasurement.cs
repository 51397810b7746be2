using System.Diagnostics;
using Gatehouse.Engine.Files;
using Gatehouse.KilledWriter;

namespace Gatehouse.Benchmarks;

/// <summary>
/// From the start of the process until the first picture stood and the program ended again, and until the prison can be seen.
/// It is told in starts that only show the help, for a busy machine makes everything here several times slower.
/// </summary>
public sealed class StartMeasurement : Measurement
{
    /// <summary>How long the splash screen comes and goes, which no machine makes shorter.</summary>
    private const double SplashMilliseconds = 1200;

    private const string PrisonIsSeen = "Element SplashScreen finished hidding";

    public override string Name => "start";

    public override IEnumerable<Figure> Measure()
    {
        using var player = PlayerFolder.Passing();
        yield return Figure.AtMost("start.picture.ratio", Median(() => Time(() => Run(player, "--frames", "1")) / TimeHelp()), 25);
        yield return Figure.AtMost("start.prison.ratio", Median(() => (Time(() => ShowPrison(player)) - SplashMilliseconds) / TimeHelp()), 50);

        double TimeHelp() => Time(() => Run(player, "--help"));
    }

    private static void ShowPrison(PlayerFolder player)
    {
        using var game = Start(player);
        while (game.StandardOutput.ReadLine() is { } line)
        {
            if (line.Contains(PrisonIsSeen, StringComparison.Ordinal))
            {
                game.Kill();
                game.WaitForExit();
                return;
            }
        }

        throw new InvalidOperationException("The game ended before the prison could be seen");
    }

    private static void Run(PlayerFolder player, params string[] options)
    {
        using var game = Start(player, options);
        game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0)
        {
            throw new InvalidOperationException("The game did not start");
        }
    }

    private static Process Start(PlayerFolder player, params string[] options)
    {
        var start = Trial.StartOf(Path.Combine(AppContext.BaseDirectory, "Gatehouse.dll"), options);
        start.Environment[PlayerFolder.Variable] = player.Root;
        return Process.Start(start)!;
    }
}

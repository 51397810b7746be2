using System.Diagnostics;

namespace Gatehouse.Benchmarks;

/// <summary>From the start of the process until the first picture stood and the program ended again.</summary>
public sealed class StartMeasurement : Measurement
{
    public override string Name => "start";

    public override IEnumerable<Figure> Measure()
    {
        yield return Figure.AtMost("start.picture.ms", Milliseconds(ShowOnePicture), 1000);
    }

    private static void ShowOnePicture()
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Gatehouse.dll");
        using var game = Process.Start(new ProcessStartInfo("dotnet", [program, "--frames", "1"]) { RedirectStandardOutput = true })!;
        game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0)
        {
            throw new InvalidOperationException("The game did not start");
        }
    }
}

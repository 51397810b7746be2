using System.Diagnostics;
using Gatehouse.Engine;
using Gatehouse.Engine.Files;

namespace Gatehouse.KilledWriter;

/// <summary>Kills a program in the middle of its saving and looks at what is left.</summary>
public static class Trial
{
    internal const string Preference = "state";

    private const int LinesInState = 20_000;
    private const int LongestLife = 30;

    /// <summary>Says what was lost or broken, or nothing when all is well.</summary>
    public static string? Run(Random random)
    {
        var folder = Directory.CreateTempSubdirectory("gatehouse-killed-").FullName;
        try
        {
            var complete = Kill(folder, TimeSpan.FromMilliseconds(random.NextDouble() * LongestLife));
            var saved = File.ReadAllText(SaveIn(folder));
            using var preferences = new Preferences(new PlayerFolder(folder), new ApplicationLife());
            var preferred = preferences.GetInt(Preference);
            return saved != StateText(complete) && saved != StateText(complete + 1)
                ? $"After state {complete} the file holds {saved.Length} characters from \"{saved[..Math.Min(saved.Length, 8)]}\" on"
                : preferred != complete && preferred != complete + 1
                ? $"After state {complete} the preferences hold {preferred}"
                : null;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>How to start a program that will be killed, and read what it says until then.</summary>
    public static ProcessStartInfo StartOf(string program, params string[] arguments) => new("dotnet", [program, .. arguments])
    {
        RedirectStandardOutput = true,

        // Killed, it would leave a socket of its diagnostics behind.
        Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
    };

    internal static string SaveIn(string folder) => Path.Combine(folder, "save");

    // 200 kB of one number, so that a mixture of two states is seen.
    internal static string StateText(int state) => string.Concat(Enumerable.Repeat($"{state:D9}\n", LinesInState));

    private static int Kill(string folder, TimeSpan life)
    {
        using var writer = Process.Start(StartOf(typeof(Trial).Assembly.Location, folder))!;
        var last = int.Parse(writer.StandardOutput.ReadLine()!);
        Thread.Sleep(life);
        writer.Kill();
        foreach (var line in writer.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            last = int.Parse(line);
        }

        writer.WaitForExit();
        return last;
    }
}

/*
 * Runs the measurements named in the arguments, or all of them, and prints their figures. Failures
 * are collected and written at the end, so one does not keep the rest from running. The exit code
 * is 0 when all went well, 1 after a failure and 2 for an unknown name.
 */
using Gatehouse.Benchmarks;
using Gatehouse.Engine.Logging;

Log.Written += (level, line) =>
{
    if (level != LogLevel.Info)
    {
        Console.Error.WriteLine(line);
    }
};
if (args is [Shopper.Option, var folder])
{
    Shopper.Play(folder);
    return 0;
}

var names = args.Where(argument => argument != Measurement.BriefOption).ToArray();
// Reflection finds the measurements, so each needs a public constructor without parameters.
Measurement[] all =
[
    .. typeof(Measurement).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Measurement)) && !type.IsAbstract)
        .Select(type => (Measurement)Activator.CreateInstance(type)!)
        .OrderBy(measurement => measurement.Name, StringComparer.Ordinal),
];
var chosen = names.Length == 0 ? all : [.. all.Where(measurement => names.Contains(measurement.Name))];
if (chosen.Length < names.Length)
{
    Console.Error.WriteLine($"There is no measurement {string.Join(" or ", names.Except(all.Select(m => m.Name)))}, only: {string.Join(", ", all.Select(m => m.Name))}");
    return 2;
}

var failures = new List<string>();
foreach (var measurement in chosen)
{
    try
    {
        foreach (var figure in measurement.Measure())
        {
            Console.WriteLine(figure);
            // A brief run ignores the bounds, but an exception still makes it fail.
            if (!figure.IsKept && !Measurement.IsBrief)
            {
                failures.Add($"Beyond its bound: {figure}");
            }
        }
    }
    catch (Exception error)
    {
        failures.Add($"{measurement.Name} could not be measured: {error}");
    }
}

failures.ForEach(Console.Error.WriteLine);
return Math.Min(failures.Count, 1);

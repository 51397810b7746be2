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

var failed = 0;
foreach (var measurement in chosen)
{
    try
    {
        foreach (var figure in measurement.Measure())
        {
            Console.WriteLine(figure);
        }
    }
    catch (Exception error)
    {
        Console.Error.WriteLine($"{measurement.Name} could not be measured: {error}");
        failed = 1;
    }
}

return failed;

using System.Globalization;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine;

/// <summary>The one source of chance, for every thread. With the same seed the same things happen.</summary>
public sealed class Chance(int seed)
{
    /// <summary>The environment variable that sets the seed.</summary>
    public const string SeedVariable = "GATEHOUSE_SEED";

    private readonly Lock _drawing = new();
    private readonly Random _random = new(seed);

    /// <summary>Begins with the seed of the variable, else with any. The log tells which, so that a run can be seen again.</summary>
    public static Chance Begin()
    {
        var wanted = Environment.GetEnvironmentVariable(SeedVariable);
        var seed = int.TryParse(wanted, CultureInfo.InvariantCulture, out var set) ? set : Random.Shared.Next();
        Log.Info($"Chance begins with {SeedVariable}={seed}");
        return new Chance(seed);
    }

    /// <summary>A whole number from the first on, below the second.</summary>
    public int Next(int from, int below)
    {
        lock (_drawing)
        {
            return _random.Next(from, below);
        }
    }

    public float Between(float least, float most) => least + ((most - least) * NextPart());

    /// <param name="probability">From 0, never, to 1, always.</param>
    public bool Happens(float probability) => NextPart() < probability;

    /// <returns>None when there is nothing to choose from.</returns>
    public T? Pick<T>(IReadOnlyList<T> items) => items.Count == 0 ? default : items[Next(0, items.Count)];

    public void Shuffle<T>(Span<T> items)
    {
        lock (_drawing)
        {
            _random.Shuffle(items);
        }
    }

    private float NextPart()
    {
        lock (_drawing)
        {
            return _random.NextSingle();
        }
    }
}

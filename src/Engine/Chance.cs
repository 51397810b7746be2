namespace Gatehouse.Engine;

/// <summary>The one source of chance. With the same seed the same things happen.</summary>
public sealed class Chance(int seed)
{
    private readonly Random _random = new(seed);

    public int Seed => seed;

    /// <summary>A whole number from the first on, below the second.</summary>
    public int Next(int from, int below) => _random.Next(from, below);

    public float Between(float least, float most) => least + ((most - least) * _random.NextSingle());

    /// <param name="probability">From 0, never, to 1, always.</param>
    public bool Happens(float probability) => _random.NextSingle() < probability;

    /// <returns>None when there is nothing to choose from.</returns>
    public T? Pick<T>(IReadOnlyList<T> items) => items.Count == 0 ? default : items[_random.Next(items.Count)];

    public void Shuffle<T>(Span<T> items) => _random.Shuffle(items);
}

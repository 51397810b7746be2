namespace Gatehouse.Prison.Data;

/// <summary>A visitor who brings money or gems now and then. Lists have one entry for each tier of reward.</summary>
public sealed record BoosterStaticModel
{
    public string id { get; init; } = "";

    /// <summary>The chance of money, in percent.</summary>
    public float cashProbability { get; init; }

    /// <summary>In percent.</summary>
    public float[] probabilities { get; init; } = [];

    /// <summary>In hours of income.</summary>
    public float[] minAmount { get; init; } = [];

    public float[] maxAmount { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float[] minSpawnDelay { get; init; } = [];

    public float[] maxSpawnDelay { get; init; } = [];

    public float initialSpawnDelay { get; init; }
}

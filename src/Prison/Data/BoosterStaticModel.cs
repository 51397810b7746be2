namespace Gatehouse.Prison.Data;

/// <summary>A booster: a visitor who brings money or gems now and then. Lists have one entry for each tier of reward.</summary>
public sealed record BoosterStaticModel
{
    public string Id { get; init; } = "";

    /// <summary>The chance of money, in percent.</summary>
    public float CashProbability { get; init; }

    /// <summary>In percent.</summary>
    public float[] Probabilities { get; init; } = [];

    /// <summary>In hours of income.</summary>
    public float[] MinAmount { get; init; } = [];

    public float[] MaxAmount { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float[] MinSpawnDelay { get; init; } = [];

    public float[] MaxSpawnDelay { get; init; } = [];

    public float InitialSpawnDelay { get; init; }
}

namespace Gatehouse.Prison.Data;

/// <summary>Something that multiplies the income, for a while or for good.</summary>
public sealed record ProfitsMultiplierStaticModel
{
    public string id { get; init; } = "";

    public float multiplier { get; init; }

    /// <summary>The longest time it can run, in seconds. Below 1 it has no end.</summary>
    public int duration { get; init; }

    /// <summary>The seconds that each start adds.</summary>
    public int step_duration { get; init; }
}

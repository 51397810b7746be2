namespace Gatehouse.Prison.Data;

/// <summary>How litter gathers in one prison. Lists have one entry for each level of it.</summary>
public sealed record GarbageStaticModel
{
    public string id { get; init; } = "";

    public int levels { get; init; }

    /// <summary>The percentage of dirty places from which each level holds.</summary>
    public int[] levelsThreshold { get; init; } = [];

    public int[] hungerPenaltyLevels { get; init; } = [];

    public int[] hygienePenaltyLevels { get; init; } = [];

    public int[] securityPenaltyLevels { get; init; } = [];

    public int[] funPenaltyLevels { get; init; } = [];

    public int[] healthPenaltyLevels { get; init; } = [];

    public int[] comfortPenaltyLevels { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float cleaningDuration { get; init; }

    /// <summary>The least and the most game minutes until a clean place is dirty again.</summary>
    public int[] activateInterval { get; init; } = [];
}

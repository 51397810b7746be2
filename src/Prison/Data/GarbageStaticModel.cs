namespace Gatehouse.Prison.Data;

/// <summary>How garbage gathers in one prison. Lists have one entry for each level of it.</summary>
public sealed record GarbageStaticModel
{
    public string Id { get; init; } = "";

    public int Levels { get; init; }

    /// <summary>The percentage of dirty slots from which each level holds.</summary>
    public int[] LevelsThreshold { get; init; } = [];

    public int[] HungerPenaltyLevels { get; init; } = [];

    public int[] HygienePenaltyLevels { get; init; } = [];

    public int[] SecurityPenaltyLevels { get; init; } = [];

    public int[] FunPenaltyLevels { get; init; } = [];

    public int[] HealthPenaltyLevels { get; init; } = [];

    public int[] ComfortPenaltyLevels { get; init; } = [];

    /// <summary>In seconds.</summary>
    public float CleaningDuration { get; init; }

    /// <summary>The least and the most game minutes until a clean slot is dirty again.</summary>
    public int[] ActivateInterval { get; init; } = [];
}

namespace Gatehouse.Prison.Data;

/// <summary>A kind of room or furniture. Lists by level begin with level 1, and their last entry holds for all further ones.</summary>
public sealed record ZoneStaticModel
{
    public string Id { get; init; } = "";

    public ZoneGroupType GroupType { get; init; }

    public ZoneType ZoneType { get; init; }

    public int MaxLevel { get; init; }

    /// <summary>In seconds of work.</summary>
    public float[] BuildDuration { get; init; } = [];

    public double[] MoneyCost { get; init; } = [];

    public int[] EnergyCost { get; init; } = [];

    public int[] WaterCost { get; init; } = [];

    public int[] EnergyGeneration { get; init; } = [];

    public int[] WaterGeneration { get; init; } = [];

    /// <summary>In seconds. Less than none shortens the uses of the neighbours.</summary>
    public float[] UsageDuration { get; init; } = [];

    public double[] MoneyReward { get; init; } = [];

    public int[] HungerReward { get; init; } = [];

    public int[] HygieneReward { get; init; } = [];

    public int[] SecurityReward { get; init; } = [];

    public int[] FunReward { get; init; } = [];

    public int[] HealthReward { get; init; } = [];

    public int[] ComfortReward { get; init; } = [];

    public float[] SpeedReward { get; init; } = [];

    public float[] DetectionReward { get; init; } = [];

    public int[] AttackReward { get; init; } = [];

    public int[] HpReward { get; init; } = [];

    public string NameKey { get; init; } = "";

    public string DescriptionKey { get; init; } = "";

    public string Icon { get; init; } = "";

    public string BuildIcon { get; init; } = "";

    /// <summary>How many prisoners it holds.</summary>
    public int Capacity { get; init; }

    public StatType[] NecessityStats { get; init; } = [];

    public StatType[] ResourceStats { get; init; } = [];

    /// <summary>Whether it serves everybody near it by the hour, without being used.</summary>
    public bool IsPassive { get; init; }

    /// <summary>The neighbours that add to its uses.</summary>
    public string[] LinkedZones { get; init; } = [];

    /// <summary>The look of each level, where it isn't the level's own. Each level beyond them has the next look.</summary>
    public int[] VisualLevels { get; init; } = [];
}

namespace Gatehouse.Prison.Data;

/// <summary>A kind of room or furniture. Lists by level begin with level 1, and their last entry holds for all further ones.</summary>
public sealed record ZoneStaticModel
{
    public string id { get; init; } = "";

    public string groupType { get; init; } = "";

    public string zoneType { get; init; } = "";

    public int maxLevel { get; init; }

    /// <summary>In seconds of work.</summary>
    public float[] buildDuration { get; init; } = [];

    public double[] moneyCost { get; init; } = [];

    public int[] energyCost { get; init; } = [];

    public int[] waterCost { get; init; } = [];

    public int[] energyGeneration { get; init; } = [];

    public int[] waterGeneration { get; init; } = [];

    /// <summary>In seconds. Less than none shortens the uses of the neighbours.</summary>
    public float[] usageDuration { get; init; } = [];

    public double[] moneyReward { get; init; } = [];

    public int[] hungerReward { get; init; } = [];

    public int[] hygieneReward { get; init; } = [];

    public int[] securityReward { get; init; } = [];

    public int[] funReward { get; init; } = [];

    public int[] healthReward { get; init; } = [];

    public int[] comfortReward { get; init; } = [];

    public float[] speedReward { get; init; } = [];

    public float[] detectionReward { get; init; } = [];

    public int[] attackReward { get; init; } = [];

    public int[] hpReward { get; init; } = [];

    public string nameKey { get; init; } = "";

    public string descriptionKey { get; init; } = "";

    public string icon { get; init; } = "";

    public string buildIcon { get; init; } = "";

    /// <summary>How many inmates it holds.</summary>
    public int capacity { get; init; }

    public string[] necessityStats { get; init; } = [];

    public string[] resourceStats { get; init; } = [];

    /// <summary>Whether it serves everybody near it by the hour, without being used.</summary>
    public bool isPassive { get; init; }

    /// <summary>The neighbours that add to its uses.</summary>
    public string[] linkedZones { get; init; } = [];

    /// <summary>The look of each level, where it isn't the level's own.</summary>
    public int[] visualLevels { get; init; } = [];
}

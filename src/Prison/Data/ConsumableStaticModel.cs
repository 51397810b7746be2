namespace Gatehouse.Prison.Data;

/// <summary>What one unit of a supply costs and does in one prison.</summary>
public sealed record ConsumableStaticModel
{
    public string id { get; init; } = "";

    public string type { get; init; } = "";

    public double moneyCost { get; init; }

    public int hungerReward { get; init; }

    public int hygieneReward { get; init; }

    public int securityReward { get; init; }

    public int funReward { get; init; }

    public int healthReward { get; init; }

    public int comfortReward { get; init; }
}

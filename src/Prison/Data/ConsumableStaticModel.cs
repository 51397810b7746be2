namespace Gatehouse.Prison.Data;

/// <summary>What one unit of a supply costs and does in one prison.</summary>
public sealed record ConsumableStaticModel
{
    public string Id { get; init; } = "";

    public ConsumableType Type { get; init; }

    public double MoneyCost { get; init; }

    public int HungerReward { get; init; }

    public int HygieneReward { get; init; }

    public int SecurityReward { get; init; }

    public int FunReward { get; init; }

    public int HealthReward { get; init; }

    public int ComfortReward { get; init; }
}

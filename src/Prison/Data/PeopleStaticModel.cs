namespace Gatehouse.Prison.Data;

/// <summary>What all people of one kind have in common in one prison.</summary>
public sealed record PeopleStaticModel
{
    public string id { get; init; } = "";

    public string type { get; init; } = "";

    /// <summary>The most that can be hired.</summary>
    public int maxAmount { get; init; }

    public int initialAmount { get; init; }

    /// <summary>What an inmate brings, or hiring costs.</summary>
    public double initialMoney { get; init; }

    /// <summary>What an inmate brings in a game hour, or the salary.</summary>
    public double hourlyMoney { get; init; }

    /// <summary>What a reformed inmate leaves.</summary>
    public double finalMoney { get; init; }

    public float minViolenceFactor { get; init; }

    public float maxViolenceFactor { get; init; }

    public float agressiveProbability { get; init; }

    public float maxHealth { get; init; }

    public float detectionRange { get; init; }

    public float dps { get; init; }

    /// <summary>The hits of one combo.</summary>
    public int combo { get; init; }

    /// <summary>In seconds.</summary>
    public float comboDuration { get; init; }

    public int securityFightPenalty { get; init; }

    public int healthFightPenalty { get; init; }

    public int stockCapacity { get; init; }

    public string nameIconPath { get; init; } = "";
}

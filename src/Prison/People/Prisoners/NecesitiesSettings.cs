using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.People.Prisoners;

public sealed record NecesitiesSettings
{
    public NecesitySetup[] Necesities { get; init; } = [];
}

/// <summary>How a necesity wears off.</summary>
public sealed record NecesitySetup
{
    public NecesityType Type { get; init; }

    public int MaxValue { get; init; } = 100;

    /// <summary>Change in a game hour.</summary>
    public float DeltaPerHour { get; init; }

    /// <summary>The same for somebody in isolation.</summary>
    public float DeltaRegenerationPerHour { get; init; }

    /// <summary>Below this the necesity calls for attention.</summary>
    public int AlertThreshold { get; init; }
}

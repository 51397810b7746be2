using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Prison.Levels;

public sealed record PrisonersSettings
{
    public DangerSetup[] DangersSetup { get; init; } = [];

    public DangerSetup Of(Danger danger) => Array.Find(DangersSetup, setup => setup.Danger == danger) ?? new DangerSetup { Danger = danger };
}

/// <summary>What holds for all prisoners of one danger.</summary>
public sealed record DangerSetup
{
    public Danger Danger { get; init; }

    /// <summary>What must be missing of all necesities together before somebody breaks down.</summary>
    public int AngryThreshold { get; init; }

    public int MinInitialNecesity { get; init; }

    /// <summary>What one who was reformed counts towards the next prisons.</summary>
    public uint ProgressPoints { get; init; } = 1;
}

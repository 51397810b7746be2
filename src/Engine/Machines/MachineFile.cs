namespace Gatehouse.Engine.Machines;

/// <summary>The machines of one kind of person or thing: the main one first, then those below it.</summary>
public sealed class MachineFile
{
    internal MachineFile(EventList events) => Events = events;

    /// <summary>The file's name without folder, such as "prisoner.json".</summary>
    public required string Name { get; init; }

    public required string Kind { get; init; }

    /// <summary>The component that drives the machines.</summary>
    public required string Class { get; init; }

    /// <summary>The owner ticks the machines; else they tick themselves, also while the game is paused.</summary>
    public bool IsManualUpdate { get; init; }

    public IReadOnlyList<MachineDefinition> Machines => List;

    internal EventList Events { get; }

    internal List<MachineDefinition> List { get; } = [];
}

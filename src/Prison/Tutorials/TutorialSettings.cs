namespace Gatehouse.Prison.Tutorials;

/// <summary>The tutorials. Saves, the game server and reports know them by these names.</summary>
public enum ETutorial
{
    Unknown = 0,
    Initial = 1,
    Entrance = 2,
    Cell = 3,
    Kitchen = 4,
    Build = 5,
    Release = 6,
    Evolution = 7,
    EvolutionFinish = 8,
}

public sealed record TutorialSettings
{
    /// <summary>Of several that are due, the first one here comes first.</summary>
    public Tutorial[] Tutorials { get; init; } = [];

    public Tutorial Of(ETutorial id)
    {
        // Asked in every frame, it makes no garbage.
        foreach (var tutorial in Tutorials)
        {
            if (tutorial.Id == id)
            {
                return tutorial;
            }
        }

        return new Tutorial { Id = id };
    }
}

public sealed record Tutorial
{
    public ETutorial Id { get; init; }

    /// <summary>Whoever has reached this step has completed the tutorial.</summary>
    public int Steps { get; init; }

    /// <summary>The object of the scene that carries the tutorial.</summary>
    public string SceneView { get; init; } = "";

    /// <summary>Where a new player begins.</summary>
    public int LastCompletedStep { get; init; }
}

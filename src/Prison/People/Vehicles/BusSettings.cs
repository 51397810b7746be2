namespace Gatehouse.Prison.People.Vehicles;

public sealed record BusSettings
{
    /// <summary>The vehicle without its model: a file below content/prefabs.</summary>
    public string Template { get; init; } = "";

    /// <summary>Seconds between one who gets off and the next.</summary>
    public float DelayBetweenPeople { get; init; } = 0.25f;
}

namespace Gatehouse.Framework.Metagame.Characters;

/// <summary>How a value grows with the level, from 0 to 1.</summary>
public record LevelingStaticModel
{
    public string id { get; init; } = "";

    public float[] curve { get; init; } = [];
}

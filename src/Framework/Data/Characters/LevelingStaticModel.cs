namespace Gatehouse.Framework.Data.Characters;

/// <summary>How a value grows with the level, from 0 to 1.</summary>
public record LevelingStaticModel
{
    public string Id { get; init; } = "";

    public float[] Curve { get; init; } = [];
}

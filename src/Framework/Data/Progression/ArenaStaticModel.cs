namespace Gatehouse.Framework.Data.Progression;

/// <summary>Where players of like score meet.</summary>
public record ArenaStaticModel
{
    public string id { get; set; } = "";

    public int min_elo { get; init; }

    /// <summary>The first score above the arena.</summary>
    public int max_elo { get; init; }

    public string gacha_on_win { get; init; } = "";
}

namespace Gatehouse.Framework.Data.Quests;

/// <summary>A quest as its designer set it. The lists of goals have one entry for each goal, those of rewards one for each reward.</summary>
public record QuestStaticModel
{
    public string id { get; init; } = "";

    /// <summary>Whether the server checks the goals, not the client.</summary>
    public bool resolved_at_server { get; init; }

    public string description { get; init; } = "";

    public string[] reward_resource { get; init; } = [];

    public int[] reward_amount { get; init; } = [];

    public string[] goal_check { get; init; } = [];

    public string[] goal_context { get; init; } = [];

    public string[] goal_parameter { get; init; } = [];

    public int[] goal_value { get; init; } = [];

    public string reward_gacha { get; init; } = "none";

    public string reward_chest { get; init; } = "";

    public int xp { get; init; }
}

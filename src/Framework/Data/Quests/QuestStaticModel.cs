using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>A quest as its designer set it. The lists of goals have one entry for each goal, those of rewards one for each reward.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record QuestStaticModel
{
    public string Id { get; init; } = "";

    /// <summary>Whether the server checks the goals, not the client.</summary>
    public bool ResolvedAtServer { get; init; }

    public string Description { get; init; } = "";

    public string[] RewardResource { get; init; } = [];

    public int[] RewardAmount { get; init; } = [];

    public string[] GoalCheck { get; init; } = [];

    public string[] GoalContext { get; init; } = [];

    public string[] GoalParameter { get; init; } = [];

    public int[] GoalValue { get; init; } = [];

    public string RewardGacha { get; init; } = "none";

    public string RewardChest { get; init; } = "";

    public int Xp { get; init; }
}

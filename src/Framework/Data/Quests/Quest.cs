using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>A quest of the player: what it asks for, and how far he is. An index that a list lacks gives its neutral value.</summary>
public sealed class Quest(QuestStaticModel template, QuestDynamicModel data) : IModel
{
    private const string None = "none";

    public QuestStaticModel Template { get; } = template;

    public QuestDynamicModel Data { get; } = data;

    public IReadOnlyList<string> GoalCheck { get; } = [.. template.goal_check];

    public IReadOnlyList<EContext> GoalContext { get; } = Array.ConvertAll(template.goal_context, name => name.ToEnum(EContext.NONE));

    public string Id
    {
        get => Data.id;
        set => Data.id = value;
    }

    public int StartTime
    {
        get => Data.start_time;
        set => Data.start_time = value;
    }

    public bool IsCompleted
    {
        get => Data.is_completed;
        set => Data.is_completed = value;
    }

    public bool IsClaimed
    {
        get => Data.is_claimed;
        set => Data.is_claimed = value;
    }

    public bool IsCheckedInServer => Template.resolved_at_server;

    public bool GetIsServerQuest() => IsCheckedInServer;

    public bool IsCheckedInClient => !IsCheckedInServer;

    /// <summary>The key of its text.</summary>
    public string DefinitionKey => Template.id + "_DEFINITION";

    public int RewardsCount => Template.reward_resource.Length;

    public int ChecksCount => Template.goal_check.Length;

    public string RewardGachaId => Template.reward_gacha;

    public string RewardChestId => Template.reward_chest;

    public bool HasRewardGacha => RewardGachaId is not ("" or None);

    public string GetResourceRewardId(int index) => At(Template.reward_resource, index, None);

    public int GetResourceRewardAmount(int index) => At(Template.reward_amount, index, 0);

    public string GetCheckType(int index) => At(GoalCheck, index, None);

    public EContext GetContext(int index) => At(GoalContext, index, EContext.NONE);

    public string GetParameter(int index) => At(Template.goal_parameter, index, "");

    public int GetTargetValue(int index) => At(Template.goal_value, index, 0);

    public int GetInitialValue(int index) => At(Data.goal_start_amount, index, 0);

    public float GetProgress(int index) => At(Data.progress, index, 0);

    public string GetVisualProgress(int index) => At(Data.visual_progress, index, "");

    private static T At<T>(IReadOnlyList<T> list, int index, T otherwise) => index >= 0 && index < list.Count ? list[index] : otherwise;

    /// <summary>What a goal counts.</summary>
    public enum EContext
    {
        NONE,
        GLOBAL,
        LOCAL,
    }
}

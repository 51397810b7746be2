/*
 * Joins a quest's template with the player's state and answers for both. Plain values are read
 * through on each call, and the setters write straight into the state, where QuestDynamicModel
 * tells its subscribers. Goal checks and contexts are instead taken from the template once, at
 * construction. The getters that take an index go through At, so a caller can walk goals or
 * rewards without comparing the lengths of the lists.
 */
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>A quest of the player: what it asks for, and how far he is. An index that a list lacks gives its neutral value.</summary>
public sealed class Quest(QuestStaticModel template, QuestDynamicModel data) : IModel
{
    private const string None = "none";

    public QuestStaticModel Template { get; } = template;

    public QuestDynamicModel Data { get; } = data;

    public IReadOnlyList<string> GoalCheck { get; } = [.. template.GoalCheck];

    /// <summary>
    /// Parsed once, with NONE as the fallback. The order is the template's, so an index means the
    /// same goal here as in GoalCheck.
    /// </summary>
    public IReadOnlyList<EContext> GoalContext { get; } = Array.ConvertAll(template.GoalContext, name => name.ToEnum(EContext.NONE));

    public string Id
    {
        get => Data.Id;
        set => Data.Id = value;
    }

    public int StartTime
    {
        get => Data.StartTime;
        set => Data.StartTime = value;
    }

    /// <summary>
    /// The setter reaches a reactive property: once InitSubscriptions has run, a change to true
    /// also sends EventQuestCompleted.
    /// </summary>
    public bool IsCompleted
    {
        get => Data.IsCompleted;
        set => Data.IsCompleted = value;
    }

    public bool IsClaimed
    {
        get => Data.IsClaimed;
        set => Data.IsClaimed = value;
    }

    public bool IsCheckedInServer => Template.ResolvedAtServer;

    public bool GetIsServerQuest() => IsCheckedInServer;

    public bool IsCheckedInClient => !IsCheckedInServer;

    /// <summary>The key of its text.</summary>
    public string DefinitionKey => Template.Id + "_DEFINITION";

    /// <summary>
    /// Counts the resources alone: with two resources and one amount, index 1 gives the second
    /// resource and an amount of 0.
    /// </summary>
    public int RewardsCount => Template.RewardResource.Length;

    public int ChecksCount => Template.GoalCheck.Length;

    public string RewardGachaId => Template.RewardGacha;

    public string RewardChestId => Template.RewardChest;

    public bool HasRewardGacha => RewardGachaId is not ("" or None);

    public string GetResourceRewardId(int index) => At(Template.RewardResource, index, None);

    public int GetResourceRewardAmount(int index) => At(Template.RewardAmount, index, 0);

    public string GetCheckType(int index) => At(GoalCheck, index, None);

    public EContext GetContext(int index) => At(GoalContext, index, EContext.NONE);

    public string GetParameter(int index) => At(Template.GoalParameter, index, "");

    public int GetTargetValue(int index) => At(Template.GoalValue, index, 0);

    public int GetInitialValue(int index) => At(Data.GoalStartAmount, index, 0);

    public float GetProgress(int index) => At(Data.Progress, index, 0);

    public string GetVisualProgress(int index) => At(Data.VisualProgress, index, "");

    /// <summary>
    /// Tests both ends, so -1 and an index equal to Count give the fallback instead of throwing.
    /// </summary>
    private static T At<T>(IReadOnlyList<T> list, int index, T otherwise) => index >= 0 && index < list.Count ? list[index] : otherwise;

    /// <summary>What a goal counts.</summary>
    public enum EContext
    {
        NONE,
        GLOBAL,
        LOCAL,
    }
}

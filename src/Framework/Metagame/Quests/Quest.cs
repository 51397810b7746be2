/*
 * Joins a quest's template, which says what is asked and given, with the player's record, which
 * says how far he is. Goals and rewards lie in parallel lists, so one index picks out a goal's
 * check, parameter, context, target and progress, or a reward's resource and amount. The getters
 * read template and record at each call, while the goal contexts are worked out once, on
 * construction.
 */
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Mvc;

namespace Gatehouse.Framework.Metagame.Quests;

/// <summary>A quest of the player: what it asks for, and how far he is. An index that a list lacks gives its neutral value.</summary>
public sealed class Quest(QuestStaticModel template, QuestDynamicModel data) : IModel
{
    private const string None = "none";

    public string Id => data.Id;

    public QuestStaticModel Template => template;

    public QuestDynamicModel Data => data;

    public IReadOnlyList<EContext> GoalContext { get; } = Array.ConvertAll(template.GoalContext, name => name.ToEnum(EContext.NONE));

    /// <summary>The key of its text.</summary>
    public string DefinitionKey => Template.Id + "_DEFINITION";

    /// <summary>
    /// An empty name and the word none both mean that there is no such reward.
    /// </summary>
    public bool HasRewardGacha => Template.RewardGacha is not ("" or None);

    public bool HasRewardChest => Template.RewardChest is not ("" or None);

    public string GetResourceRewardId(int index) => At(Template.RewardResource, index, None);

    public int GetResourceRewardAmount(int index) => At(Template.RewardAmount, index, 0);

    public string GetCheckType(int index) => At(Template.GoalCheck, index, None);

    public EContext GetContext(int index) => At(GoalContext, index, EContext.NONE);

    public string GetParameter(int index) => At(Template.GoalParameter, index, "");

    public int GetTargetValue(int index) => At(Template.GoalValue, index, 0);

    public int GetInitialValue(int index) => At(Data.GoalStartAmount, index, 0);

    public float GetProgress(int index) => At(Data.Progress, index, 0);

    public string GetVisualProgress(int index) => At(Data.VisualProgress, index, "");

    /// <summary>
    /// A template with the single target value 5 gives 5 for index 0, and 0 for index 1 or -1.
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

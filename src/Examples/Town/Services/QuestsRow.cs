/*
 * Shows the available quests with their progress, and claims the first complete one when its
 * button is pressed. State and Claim both start from Open, which asks the quest system afresh at
 * each call, so nothing here has to be updated after a claim. Claim hands the quest and its group
 * to the quest system, and returns the text that the player reads.
 */
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Quests;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Rewards whoever has done what a quest asks for.</summary>
public sealed class QuestsRow(QuestsSystem quests, MessageBusController messageBus) : ServiceRow
{
    public override string Title => "Quests";

    public override string Icon => "icon_star";

    public override int Order => 0;

    /// <summary>
    /// Progress is capped at the target, so 7 out of 5 reads as 5/5.
    /// </summary>
    public override string State => Open.Length == 0
        ? "all are done"
        : string.Join(", ", Open.Select(entry => $"{entry.Quest.Template.Description} {Math.Min(ProgressOf(entry.Quest), entry.Quest.GetTargetValue(0))}/{entry.Quest.GetTargetValue(0)}"));

    public override IReadOnlyList<ServiceButton> Buttons => [new("Claim", Claim)];

    private (QuestGroup Group, Quest Quest)[] Open =>
        [.. quests.Groups.SelectMany(group => group.Quests.Values.Where(quest => quests.IsQuestAvailable(group, quest)).Select(quest => (group, quest)))];

    private async Task<string> Claim()
    {
        // One press claims one quest at most. When none is complete, FirstOrDefault gives a tuple
        // whose Quest is null, and the pattern doesn't match.
        if (Open.FirstOrDefault(entry => quests.CheckQuestCompletion(entry.Quest)) is not { Quest: { } quest } done)
        {
            return "None is done yet";
        }

        var call = await quests.Claim(done.Group, quest);
        if (!call.IsOk)
        {
            // It is the player's still, as when there is no room for a prize.
            await quests.Refresh();
            return Outcome(call);
        }

        if (call.QuestGachaReward.Gacha.Count > 0)
        {
            messageBus.Notify(new EventGachaCallSuccessful([.. call.QuestGachaReward.Gacha]));
        }

        return $"You get {Describe(quest)}";
    }

    /// <summary>
    /// Zip pairs amounts with resources by index and stops at the shorter list, so an entry without
    /// a partner isn't mentioned.
    /// </summary>
    private static string Describe(Quest quest) => string.Join(", ", [
        .. quest.Template.RewardAmount.Zip(quest.Template.RewardResource, (amount, resource) => $"{amount} {resource}"),
        .. quest.Template.Xp > 0 ? [$"{quest.Template.Xp} experience"] : Array.Empty<string>(),
        .. quest.HasRewardChest ? ["a chest"] : Array.Empty<string>(),
    ]);

    private int ProgressOf(Quest quest) =>
        quests.GetCurrentProgress(quest.GetCheckType(0), Quest.EContext.GLOBAL, quest.GetParameter(0), 0);
}

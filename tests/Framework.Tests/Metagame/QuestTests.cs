/*
 * Checks that Quest answers with neutral values for whatever its models leave out, and that a
 * QuestDynamicModel publishes its completion on the message bus once each time it becomes
 * complete.
 */
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Quests;
using Xunit;

namespace Gatehouse.Framework.Tests.Metagame;

public sealed class QuestTests
{
    [Fact]
    public void What_a_quest_doesnt_hold_reads_as_nothing()
    {
        // The lists differ in length on purpose, so each is also read past its end. Contexts are
        // matched without regard to case, and an unknown one becomes NONE.
        var quest = new Quest(
            new QuestStaticModel { Id = "Q1", GoalCheck = ["WIN", "BUILD"], GoalContext = ["local", "Local", "elsewhere"], RewardGacha = "" },
            new QuestDynamicModel { Progress = [0.5f] });

        Assert.Equal([Quest.EContext.LOCAL, Quest.EContext.LOCAL, Quest.EContext.NONE], quest.GoalContext);
        Assert.Equal(("BUILD", "none", Quest.EContext.NONE), (quest.GetCheckType(1), quest.GetCheckType(5), quest.GetContext(5)));
        Assert.Equal((0.5f, 0, 0, ""), (quest.GetProgress(0), quest.GetProgress(-1), quest.GetTargetValue(0), quest.GetVisualProgress(0)));
        Assert.Equal(("none", 0, "Q1_DEFINITION"), (quest.GetResourceRewardId(0), quest.GetResourceRewardAmount(0), quest.DefinitionKey));
        Assert.False(quest.HasRewardGacha);
        Assert.False(new Quest(new QuestStaticModel(), new QuestDynamicModel()).HasRewardGacha);
    }

    [Fact]
    public void Each_completion_is_told_once()
    {
        using var bus = new MessageBusController(new MessageBus());
        var told = new List<string>();
        bus.Subscribe<EventQuestCompleted>(completed => told.Add(completed.IdQuestCompleted));
        var quest = new QuestDynamicModel { Id = "a", IsCompleted = true };

        // The quest is complete before it subscribes, subscribes twice and is set to true again,
        // and still only one message goes out.
        quest.InitSubscriptions(bus);
        quest.InitSubscriptions(bus);
        quest.IsCompleted = true;
        Assert.Equal(["a"], told);

        // Going back to false first makes the next true a new completion.
        quest.IsCompleted = false;
        quest.IsCompleted = true;
        Assert.Equal(["a", "a"], told);
    }
}

/*
 * Keeps the quest warehouses in step with the player's records and pays out claims. Initialize
 * must run first, since it subscribes OnCallSuccess, which turns records into quests and groups
 * after each granted reply and links them. Claim works ahead of the server: it pays and removes
 * the quest locally, then waits for the answer. The availability and completion checks change
 * nothing and can be asked at any time.
 */
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Analytics;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;

namespace Gatehouse.Framework.Metagame.Quests;

/// <summary>
/// The player's quests. The game server owns them: after each reply that it grants, they are built anew from its records.
/// </summary>
public sealed class QuestsSystem(
    GameStaticModel gameData,
    GameDynamicModel player,
    UserController user,
    QuestGoals goals,
    QuestsWarehouse quests,
    QuestsGroupsWarehouse groups,
    ServerTimeController serverTime,
    WebCallJsonEngine server,
    MessageBusController messageBus,
    GameSettings settings,
    IAnalyticsProvider analytics) : IInitializable
{
    private const string Quests = "Quests";

    public IEnumerable<QuestGroup> Groups => groups;

    private int Now => serverTime.GetServerTimestamp();

    public void Initialize() => messageBus.Subscribe<OnCallBaseOk>(OnCallSuccess);

    public Task<CallQuestsRefresh> Refresh() => server.Send(new CallQuestsRefresh(), server);

    /// <summary>The rewards are the player's at once, and the quest is gone, whatever the server says later.</summary>
    public async Task<CallQuestsClaim> Claim(QuestGroup group, Quest quest)
    {
        // Set before the first resource is added, so whoever reacts to that already finds the
        // quest unavailable.
        quest.Data.IsClaimed = true;
        // Read once into an array, because the same list is paid out now and reported after the
        // answer. A resource without an amount counts as 0.
        var rewards = Enumerable.Range(0, quest.Template.RewardResource.Length)
            .Select(i => (Resource: quest.GetResourceRewardId(i), Amount: quest.GetResourceRewardAmount(i))).ToArray();
        foreach (var (resource, amount) in rewards)
        {
            user.AddResourceAmount(resource, amount);
        }

        var call = new CallQuestsClaim { QuestGroup = group.Id, QuestId = quest.Id };
        var answer = server.Send(call, server);
        // Done while the request is under way, so the quest is gone during the wait.
        Remove(group, quest);
        await answer;
        // After a refusal the rewards and the removal stand, and only the analytics are left out.
        if (call.IsOk)
        {
            // An earlier reply may have brought it back.
            Remove(group, quest);
            analytics.SendEvent(new DesignEvent(quest.Template.Id, Categories: [Quests, "Claimed"]));
            foreach (var (resource, amount) in rewards)
            {
                analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, "Quest", quest.Template.Id, amount, resource));
            }
        }

        return call;
    }

    /// <summary>
    /// Both ends belong to the run.
    /// </summary>
    public bool IsGroupAvailable(QuestGroup group) => group.StartTime <= Now && Now <= group.EndTime;

    public bool IsQuestAvailable(QuestGroup group, Quest quest) => IsGroupAvailable(group) && Now >= quest.Data.StartTime && !quest.Data.IsClaimed;

    public bool IsQuestCompleted(Quest quest) => quest.Data.IsCompleted;

    /// <summary>The server alone knows it of some quests; the goals of the others are counted here.</summary>
    public bool CheckQuestCompletion(Quest quest) => quest.Template.ResolvedAtServer ? quest.Data.IsCompleted : goals.AreMet(quest);

    /// <summary>
    /// A quest that its record calls completed isn't counted again, so it stays complete even if
    /// its goals have since slipped below their targets. A group without quests is complete.
    /// </summary>
    public bool CheckQuestsCompletion(QuestGroup questGroup) =>
        questGroup.Quests.Values.All(quest => quest.Data.IsCompleted || CheckQuestCompletion(quest));

    /// <summary>Groups that don't run now don't count.</summary>
    public bool CheckQuestsCompletion() => groups.Where(IsGroupAvailable).All(CheckQuestsCompletion);

    /// <inheritdoc cref="QuestGoals.GetCurrentProgress"/>
    public int GetCurrentProgress(string checkType, Quest.EContext context, string parameter, int initialValue) =>
        goals.GetCurrentProgress(checkType, context, parameter, initialValue);

    /// <summary>
    /// The id has to leave the records as well as the models: left in the player's quests, it would
    /// be built again after the next reply, and left in the group's record, it would be looked up
    /// in vain.
    /// </summary>
    private void Remove(QuestGroup group, Quest quest)
    {
        group.Quests.Remove(quest.Id);
        group.Data.Quests.Remove(quest.Id);
        player.Quests.Remove(quest.Id);
        // Claim may remove the same quest twice, and the second time it is usually gone.
        if (quests.Find(quest.Id) is not null)
        {
            quests.Unregister(quest.Id);
        }
    }

    private void OnCallSuccess(OnCallBaseOk success)
    {
        // Consolidate skips ids that it finds in a warehouse, so without clearing, an old model
        // would stay in place of the new player's.
        if (success.CallObject is CallUserRegisterLoginBase)
        {
            // Whoever logs in has quests of his own.
            quests.Clear();
            groups.Clear();
        }

        foreach (var quest in player.Quests.Values)
        {
            quest.InitSubscriptions(messageBus);
        }

        // With the setting on, the warehouses stay as they are here, which after a login means
        // empty.
        if (!settings.DisableRebuildWarehousesInQuests)
        {
            Consolidate(player.Quests, gameData.Quests, quests, static data => data.TemplateId, static (template, data) => new Quest(template, data), "quest");
            Consolidate(
                player.QuestGroups, gameData.QuestGroups, groups, static data => data.TemplateId, static (template, data) => new QuestGroup(template, data), "quest group");
            // Resolving adds links but takes none away, so a quest that a record no longer names
            // would otherwise stay in its group.
            foreach (var group in groups)
            {
                group.Quests.Clear();
            }

            // Both kinds are registered by now, so a group can find its quests by id.
            quests.ResolveAllReferences();
            groups.ResolveAllReferences();
        }
    }

    private static void Consolidate<TModel, TTemplate, TData>(
        Dictionary<string, TData> records, Dictionary<string, TTemplate> templates, DataWarehouse<TModel> warehouse,
        Func<TData, string> templateOf, Func<TTemplate, TData, TModel> make, string kind)
        where TModel : class
    {
        // A record whose id is already known keeps its model, together with the data object that
        // the model was built on.
        foreach (var (id, data) in records.Where(record => warehouse.Find(record.Key) is null))
        {
            if (templates.TryGetValue(templateOf(data), out var template))
            {
                warehouse.Register(id, make(template, data));
            }
            else
            {
                Log.Error($"No template with id {templateOf(data)} found for {kind} {id}");
            }
        }
    }
}

/*
 * Lists quests and pays out their rewards. Claim finds the quest, its template and its group,
 * checks that it is complete, and then builds up one account step by step: resources, experience,
 * chest and drawn prizes. That account is stored once at the end, so a refusal or failure before
 * then leaves the quest unclaimed and gives nothing.
 */
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Statistics;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.LocalServer.Commands;
using Gatehouse.Framework.Metagame.Quests;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Rewards quests whose goals are met by the server's own records.</summary>
internal sealed class QuestCommands(ServerRecords records, GameDataFile gameData, PrizeService prizes, RandomIdGenerator ids) : ICommandFamily
{
    private const string Quests = "quests";
    private const string Groups = "questGroups";
    private const string Chests = "playerChests";
    private const string Characters = "characters";

    private readonly Lazy<Dictionary<string, QuestStaticModel>> _templates = new(() => gameData.Read<QuestStaticModel>(Quests));
    private readonly Lazy<Dictionary<string, ArenaStaticModel>> _arenas = new(() => gameData.Read<ArenaStaticModel>("arenas"));

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
        [("Quests/Refresh", static request => ServerReply.Whole(request.Account, Quests, Groups)), ("Quests/Claim", Claim)];

    private JObject Claim(ServerRequest request)
    {
        var (account, id) = (request.Account, request.Text("quest_id"));
        var (quests, groups) = (account.Read<QuestDynamicModel>(Quests), account.Read<QuestGroupDynamicModel>(Groups));
        // The removal is part of the test: it gives null for an unknown group and false for a
        // quest that is not in it, and both are refused. The shortened group is written back only
        // further below, so a later refusal does not lose the quest.
        if (!quests.TryGetValue(id, out var data) || !_templates.Value.TryGetValue(data.TemplateId, out var template)
            || groups.GetValueOrDefault(request.Text("quest_group"))?.Quests.Remove(id) != true)
        {
            throw new RefusalException(ErrorCodes.QuestsNotFound);
        }

        var quest = new Quest(template, data);
        // A quest resolved at the server goes by its stored mark; for others the goals are worked
        // out anew from the account, whatever the mark says.
        if (!(template.ResolvedAtServer ? data.IsCompleted : GoalsOf(account, quests).AreMet(quest)))
        {
            throw new RefusalException(ErrorCodes.QuestsNotComplete);
        }

        // Resource ids and amounts belong together by their index.
        for (var i = 0; i < template.RewardResource.Length; i++)
        {
            account = account.Receive(quest.GetResourceRewardId(i), quest.GetResourceRewardAmount(i));
        }

        // Comes after the goals were checked, since they look at the same dictionary. Quests and
        // groups are written together, so that no group names a quest that is gone.
        quests.Remove(id);
        account = account.With(Quests, quests).With(Groups, groups).Learn(template.Xp, gameData.Characters);
        if (quest.HasRewardChest)
        {
            var chests = account.Read<ChestDynamicModel>(Chests);
            var chest = new ChestDynamicModel { Id = ids.GenerateNewId(), TemplateId = template.RewardChest };
            chests.Add(chest.Id, chest);
            account = account.With(Chests, chests);
        }

        // Without a gacha the list is empty, and the steps below run just the same.
        var drawn = quest.HasRewardGacha ? prizes.Draw(template.RewardGacha) : [];
        account = prizes.Grant(account, drawn);
        records.Keep(account);
        var answer = PrizeService.Answer(account, drawn, Quests, Groups, Chests, Characters);
        // Gives the drawn prizes a second time under the quest's own key. Json.NET copies a token
        // that already has a parent, so "prizes" stays in place.
        answer["questGachaReward"] = new JObject { ["gacha"] = answer["prizes"] };
        return answer;
    }

    /// <summary>
    /// Gathers what goals can ask about, taken from the account as it is before any reward. A
    /// resource that the player does not have counts as 0, and so does Elo for everybody.
    /// </summary>
    private QuestGoals GoalsOf(Account account, Dictionary<string, QuestDynamicModel> quests) => new()
    {
        Resources = resource => account.Resources.GetValueOrDefault(resource),
        Progress = account.Progress.ToDictionary(entry => entry.Key, entry => new ProgressDynamicModel { Id = entry.Key, CurrentLevel = entry.Value }),
        Buildings = account.Read<BuildingDynamicModel>("buildings"),
        Characters = account.Read<CharacterDynamicModel>(Characters),
        Items = account.Read<ItemDynamicModel>("items"),
        Statistics = new ServerStatistics(account.Read<StatisticsDynamicModel>("statistics")),
        Quests = quests,
        Arenas = _arenas.Value.Values,
        Elo = static () => 0,
    };
}

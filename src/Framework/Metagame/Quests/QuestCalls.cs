/*
 * Requests that claim a quest, named by its group and its own id, or refresh the quests.
 */
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Prizes;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Quests;

public sealed class CallQuestsClaim() : CallOnPlayerData("/Quests/Claim")
{
    /// <summary>
    /// Starts out empty, so a reply that leaves it out still gives a list to read.
    /// </summary>
    [JsonProperty]
    public GachaReward QuestGachaReward { get; private set; } = new();

    public string QuestGroup { set => AddParameter("quest_group", value); }

    public string QuestId { set => AddParameter("quest_id", value); }

    public sealed class GachaReward
    {
        public List<GachaPrizesModel> Gacha { get; set; } = [];
    }
}

public sealed class CallQuestsRefresh() : CallOnPlayerData("/Quests/Refresh");

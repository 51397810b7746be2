/*
 * Claims a quest's reward or refreshes the quests, on top of what CallOnPlayerData does for both.
 */
using Gatehouse.Framework.Backend.Prizes;
using Gatehouse.Framework.Backend.Requests;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallQuestsClaim() : CallOnPlayerData("/Quests/Claim")
{
    /// <summary>
    /// Starts as an empty reward, so its gacha list can be read even when the answer has none.
    /// </summary>
    [JsonProperty]
    public QuestGachaReward questGachaReward { get; private set; } = new();

    public string questGroup { set => AddParameter("quest_group", value); }

    public string questId { set => AddParameter("quest_id", value); }

    public sealed class QuestGachaReward
    {
        public List<GachaPrizesModel> gacha { get; set; } = [];
    }
}

public sealed class CallQuestsRefresh() : CallOnPlayerData("/Quests/Refresh");

using System.Collections;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Clans;
using Gatehouse.Framework.Data.Friends;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Statistics;
using Gatehouse.Framework.Data.Store;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Models;

/// <summary>
/// The player's state as the game server knows it, by kind and id. Replies are read onto it piece by piece; null in a reply
/// changes nothing.
/// </summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class GameDynamicModel
{
    public const string MainPlayerId = "MAIN_PLAYER";

    [JsonProperty("main_player_id")]
    public string CurrentPlayerId { get; set; } = MainPlayerId;

    [JsonProperty("main_player")]
    public CharacterDynamicModel? MainPlayer => Characters.GetValueOrDefault(CurrentPlayerId);

    public Records<PlayerDynamicModel> Players { get; } = [];

    public Records<CharacterDynamicModel> Characters { get; } = new() { [MainPlayerId] = new CharacterDynamicModel() };

    public Records<ItemDynamicModel> Items { get; } = [];

    public Records<BuildingDynamicModel> Buildings { get; } = [];

    public Records<InventoryDynamicModel> Inventories { get; } = [];

    public Records<ProgressDynamicModel> Progress { get; } = [];

    public Records<QuestDynamicModel> Quests { get; } = [];

    public Records<QuestGroupDynamicModel> QuestGroups { get; } = [];

    public Records<StatisticsDynamicModel> Statistics { get; } = [];

    /// <summary>Those that the server has told of, among them the player's own.</summary>
    public Records<ClanDynamicModel> Clans { get; } = [];

    /// <summary>Whoever sends sales sends all of them.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, SaleDynamicModel> Sales { get; set; } = [];

    /// <inheritdoc cref="Sales"/>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, IncrementalSaleDynamicModel> IncrementalSales { get; set; } = [];

    public Records<ChestDynamicModel> PlayerChests { get; } = [];

    public Records<ChestDynamicModel> FreeChests { get; } = [];

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public InBoxModel? Inbox { get; set; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public FriendModel? Friends { get; set; }

    [JsonProperty("suggested_friends", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public SuggestedFriendsModel? SuggestedFriends { get; set; }

    /// <summary>Forgets the player, for replies never remove. Others hold the maps, which stay the same objects.</summary>
    public void BeginAnew()
    {
        var fresh = new GameDynamicModel();
        foreach (var member in typeof(GameDynamicModel).GetProperties())
        {
            if (member.CanWrite)
            {
                member.SetValue(this, member.GetValue(fresh));
            }
            else if (member.GetValue(this) is IDictionary records)
            {
                records.Clear();
                foreach (DictionaryEntry record in (IDictionary)member.GetValue(fresh)!)
                {
                    records.Add(record.Key, record.Value);
                }
            }
        }
    }
}

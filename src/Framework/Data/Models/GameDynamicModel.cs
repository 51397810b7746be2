using Gatehouse.Framework.Backend.Friends;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Progression;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Sales;
using Gatehouse.Framework.Data.ServerStatistics;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Chests;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Players;
using Gatehouse.Framework.Rules.Buildings;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Models;

/// <summary>The player's state with the framework's own records.</summary>
public class GameDynamicModel(IJsonSystem json)
    : GameDynamicModel<
        PlayerDynamicModel, CharacterDynamicModel, ItemDynamicModel, BuildingDynamicModel, InventoryDynamicModel, ProgressDynamicModel,
        QuestDynamicModel, QuestGroupDynamicModel, StatisticsDynamicModel, InBoxModel, SaleDynamicModel, IncrementalSaleDynamicModel,
        FriendModel, SuggestedFriendsModel>(json);

/// <summary>
/// The player's state, with records that a game may extend. Replies of the server are read onto it piece by piece: a record
/// that a reply names is filled in place, so that whoever holds it sees the change. Null in a reply changes nothing.
/// </summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public abstract class GameDynamicModel<
    TPlayer, TCharacter, TItems, TBuilding, TInventory, TProgress, TQuest, TQuestGroup, TStatisticsModel, TInbox, TSale, TIncrementalSale, TFriend,
    TSuggestedFriends>(
    IJsonSystem json) : IGameDynamicModel
    where TPlayer : PlayerDynamicModel
    where TCharacter : CharacterDynamicModel, new()
    where TItems : ItemDynamicModel
    where TBuilding : BuildingDynamicModel
    where TInventory : InventoryDynamicModel
    where TProgress : ProgressDynamicModel
    where TQuest : QuestDynamicModel
    where TQuestGroup : QuestGroupDynamicModel
    where TStatisticsModel : StatisticsDynamicModel
    where TInbox : InBoxModel
    where TSale : SaleDynamicModel
    where TIncrementalSale : IncrementalSaleDynamicModel
    where TFriend : FriendModel
    where TSuggestedFriends : SuggestedFriendsModel
{
    private const string MainPlayer = "MAIN_PLAYER";

    private readonly Dictionary<string, TPlayer> _players = [];
    private readonly Dictionary<string, TCharacter> _characters = new() { [MainPlayer] = new TCharacter() };
    private readonly Dictionary<string, TItems> _items = [];
    private readonly Dictionary<string, TBuilding> _buildings = [];
    private readonly Dictionary<string, TInventory> _inventories = [];
    private readonly Dictionary<string, TProgress> _progress = [];
    private readonly Dictionary<string, TQuest> _quests = [];
    private readonly Dictionary<string, TQuestGroup> _questGroups = [];
    private readonly Dictionary<string, TStatisticsModel> _statistics = [];
    private Dictionary<string, TSale> _sales = [];
    private Dictionary<string, TIncrementalSale> _incrementalSales = [];
    private readonly Dictionary<string, ChestDynamicModel> _playerChests = [];
    private readonly Dictionary<string, ChestDynamicModel> _freeChests = [];

    public string main_player_id { get; set; } = MainPlayer;

    public TCharacter? main_player => _characters.GetValueOrDefault(main_player_id);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TPlayer> players { get => _players; set => json.PopulateDictionary(_players, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Players => _players.Keys;
    public PlayerDynamicModel GetPlayer(string id) => _players[id];
    public void SetPlayer(string id, PlayerDynamicModel record) => Set(_players, id, record);
    public void RemovePlayer(string id) => _players.Remove(id);
    public int GetPlayerCount() => _players.Count;
    public string GetSerializedPlayerData() => json.SerializeObject(_players);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TCharacter> characters { get => _characters; set => json.PopulateDictionary(_characters, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Characters => [.. _characters.Keys.Where(id => id != MainPlayer)];
    public CharacterDynamicModel? GetCharacter(string id) => _characters.GetValueOrDefault(id);
    public CharacterDynamicModel? GetMainCharacter() => GetCharacter(main_player_id);
    public void SetCharacter(string id, CharacterDynamicModel record) => Set(_characters, id, record);
    public void RemoveCharacter(string id) => _characters.Remove(id);
    public int GetCharacterCount() => _characters.Count;
    public string GetSerializedCharacterData() => json.SerializeObject(_characters);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TItems> items { get => _items; set => json.PopulateDictionary(_items, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Items => _items.Keys;
    public ItemDynamicModel? GetItem(string id) => _items.GetValueOrDefault(id);
    public void SetItem(string id, ItemDynamicModel record) => Set(_items, id, record);
    public void RemoveItem(string id) => _items.Remove(id);
    public int GetItemCount() => _items.Count;
    public string GetSerializedItemsData() => json.SerializeObject(_items);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TBuilding> buildings { get => _buildings; set => json.PopulateDictionary(_buildings, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Buildings => _buildings.Keys;
    public BuildingDynamicModel? GetBuilding(string id) => _buildings.GetValueOrDefault(id);
    public BuildingDynamicModel[] GetBuildingsArray() => [.. _buildings.Values];
    public void SetBuilding(string id, BuildingDynamicModel record) => Set(_buildings, id, record);
    public void RemoveBuilding(string id) => _buildings.Remove(id);
    public int GetBuildingCount() => _buildings.Count;
    public string GetSerializedBuildingsData() => json.SerializeObject(_buildings);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TInventory> inventories { get => _inventories; set => json.PopulateDictionary(_inventories, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Inventories => _inventories.Keys;
    public InventoryDynamicModel? GetInventory(string id) => _inventories.GetValueOrDefault(id);
    public InventoryDynamicModel? GetInventoryByTemplateId(string templateId) =>
        _inventories.Values.FirstOrDefault(inventory => inventory.templateId == templateId);
    public void SetInventory(string id, InventoryDynamicModel record) => Set(_inventories, id, record);
    public void RemoveInventory(string id) => _inventories.Remove(id);
    public int GetInventoryCount() => _inventories.Count;
    public string GetSerializedInventoryData() => json.SerializeObject(_inventories);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TProgress> progress { get => _progress; set => json.PopulateDictionary(_progress, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Progress => _progress.Keys;
    public ProgressDynamicModel? GetProgressByTemplateId(string templateId) => _progress.GetValueOrDefault(templateId);
    public int GetProgressLevel(string templateId) => GetProgressByTemplateId(templateId)?.currentLevel ?? -1;
    public void SetProgress(string id, ProgressDynamicModel record) => Set(_progress, id, record);
    public void RemoveProgress(string id) => _progress.Remove(id);
    public int GetProgressCount() => _progress.Count;
    public string GetSerializedProgressData() => json.SerializeObject(_progress);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TQuest> quests { get => _quests; set => json.PopulateDictionary(_quests, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Quests => _quests.Keys;
    public QuestDynamicModel? GetQuest(string id) => _quests.GetValueOrDefault(id);
    public void SetQuest(string id, QuestDynamicModel record) => Set(_quests, id, record);
    public void RemoveQuest(string id) => _quests.Remove(id);
    public int GetQuestsCount() => _quests.Count;
    public string GetSerializedQuestsData() => json.SerializeObject(_quests);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TQuestGroup> questGroups { get => _questGroups; set => json.PopulateDictionary(_questGroups, value); }
    [JsonIgnore] public IReadOnlyCollection<string> QuestsGroups => _questGroups.Keys;
    public QuestGroupDynamicModel? GetQuestGroup(string id) => _questGroups.GetValueOrDefault(id);
    public void SetQuestsGroup(string id, QuestGroupDynamicModel record) => Set(_questGroups, id, record);
    public void RemoveQuestsGroup(string id) => _questGroups.Remove(id);
    public int GetQuestsGroupsCount() => _questGroups.Count;
    public string GetSerializedQuestsGroupsData() => json.SerializeObject(_questGroups);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TStatisticsModel> statistics { get => _statistics; set => json.PopulateDictionary(_statistics, value); }
    [JsonIgnore] public IReadOnlyCollection<string> Statistics => _statistics.Keys;
    public StatisticsDynamicModel? GetStatistic(string id) => _statistics.GetValueOrDefault(id);
    public void SetStatistic(string id, StatisticsDynamicModel record) => Set(_statistics, id, record);
    public void RemoveStatistic(string id) => _statistics.Remove(id);
    public int GetStatisticsCount() => _statistics.Count;
    public string GetSerializedStatisticsData() => json.SerializeObject(_statistics);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TSale> sales { get => _sales; set => _sales = value; }
    [JsonIgnore] public IReadOnlyCollection<string> Sales => _sales.Keys;
    public SaleDynamicModel? GetSale(string id) => _sales.GetValueOrDefault(id);
    public void SetSale(string id, SaleDynamicModel record) => Set(_sales, id, record);
    public void RemoveSale(string id) => _sales.Remove(id);
    public int GetSalesCount() => _sales.Count;
    public string GetSerializedSalesData() => json.SerializeObject(_sales);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, TIncrementalSale> incrementalSales { get => _incrementalSales; set => _incrementalSales = value; }
    [JsonIgnore] public IReadOnlyCollection<string> IncrementalSales => _incrementalSales.Keys;
    public IncrementalSaleDynamicModel? GetIncrementalSale(string id) => _incrementalSales.GetValueOrDefault(id);
    public void SetIncrementalSale(string id, IncrementalSaleDynamicModel record) => Set(_incrementalSales, id, record);
    public void RemoveIncrementalSale(string id) => _incrementalSales.Remove(id);
    public int GetIncrementalSalesCount() => _incrementalSales.Count;
    public string GetSerializedIncrementalSalesData() => json.SerializeObject(_incrementalSales);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, ChestDynamicModel> playerChests { get => _playerChests; set => json.PopulateDictionary(_playerChests, value); }
    [JsonIgnore] public IReadOnlyCollection<string> PlayerChests => _playerChests.Keys;
    public ChestDynamicModel? GetPlayerChest(string id) => _playerChests.GetValueOrDefault(id);
    public void SetPlayerChest(string id, ChestDynamicModel record) => _playerChests[id] = record;
    public void RemovePlayerChest(string id) => _playerChests.Remove(id);
    public int GetPlayerChestsCount() => _playerChests.Count;
    public string GetSerializedPlayerChestData() => json.SerializeObject(_playerChests);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, ChestDynamicModel> freeChests { get => _freeChests; set => json.PopulateDictionary(_freeChests, value); }
    [JsonIgnore] public IReadOnlyCollection<string> FreeChests => _freeChests.Keys;
    public ChestDynamicModel? GetFreeChest(string id) => _freeChests.GetValueOrDefault(id);
    public void SetFreeChest(string id, ChestDynamicModel record) => _freeChests[id] = record;
    public void RemoveFreeChest(string id) => _freeChests.Remove(id);
    public int GetFreeChestsCount() => _freeChests.Count;
    public string GetSerializedFreeChestData() => json.SerializeObject(_freeChests);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public TInbox? inbox { get; set; }
    public InBoxModel? GetInbox() => inbox;

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public TFriend? friends { get; set; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public TSuggestedFriends? suggested_friends { get; set; }

    /// <summary>Does nothing: the server keeps this state.</summary>
    public void Save()
    {
    }

    public void Clear()
    {
        _players.Clear();
        _characters.Clear();
        _items.Clear();
        _buildings.Clear();
        _inventories.Clear();
        _progress.Clear();
        _quests.Clear();
        _questGroups.Clear();
        _statistics.Clear();
        _sales.Clear();
        _incrementalSales.Clear();
        _playerChests.Clear();
        _freeChests.Clear();
    }

    // A record of another type than this game's has no place here.
    private static void Set<T>(Dictionary<string, T> held, string id, object record)
        where T : class =>
        held[id] = (record as T)!;
}

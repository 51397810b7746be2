/*
 * Sets out how the player's state is read and changed, one group of members for each kind of
 * record. A group lists the ids, stores and removes a record by id, counts the records and gives
 * them as text. Lookups return null for an unknown id, save that GetPlayer throws and
 * GetProgressLevel returns -1. To go through a kind, take its ids and look each one up.
 */
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Progression;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Sales;
using Gatehouse.Framework.Data.ServerStatistics;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Chests;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Players;
using Gatehouse.Framework.Rules.Buildings;

namespace Gatehouse.Framework.Data.Models;

/// <summary>The player's state as the game server knows it, by kind and id. An id that nothing is stored under gives none.</summary>
public interface IGameDynamicModel
{
    /// <summary>
    /// Holds ids, not records, and is read-only to the caller. Changes go through SetPlayer and
    /// RemovePlayer.
    /// </summary>
    IReadOnlyCollection<string> Players { get; }
    /// <exception cref="KeyNotFoundException">There is no such player.</exception>
    PlayerDynamicModel GetPlayer(string id);
    void SetPlayer(string id, PlayerDynamicModel record);
    void RemovePlayer(string id);
    int GetPlayerCount();
    string GetSerializedPlayerData();

    /// <summary>All but the main character.</summary>
    IReadOnlyCollection<string> Characters { get; }
    CharacterDynamicModel? GetCharacter(string id);
    /// <summary>
    /// A loop over Characters does not meet this one, so code that must reach all characters has to
    /// ask for it as well.
    /// </summary>
    CharacterDynamicModel? GetMainCharacter();
    void SetCharacter(string id, CharacterDynamicModel record);
    void RemoveCharacter(string id);
    int GetCharacterCount();
    string GetSerializedCharacterData();

    IReadOnlyCollection<string> Items { get; }
    ItemDynamicModel? GetItem(string id);
    void SetItem(string id, ItemDynamicModel record);
    void RemoveItem(string id);
    int GetItemCount();
    string GetSerializedItemsData();

    IReadOnlyCollection<string> Buildings { get; }
    BuildingDynamicModel? GetBuilding(string id);
    /// <summary>
    /// Gives the records themselves, which spares a lookup for each id.
    /// </summary>
    BuildingDynamicModel[] GetBuildingsArray();
    void SetBuilding(string id, BuildingDynamicModel record);
    void RemoveBuilding(string id);
    int GetBuildingCount();
    string GetSerializedBuildingsData();

    IReadOnlyCollection<string> Inventories { get; }
    InventoryDynamicModel? GetInventory(string id);
    /// <summary>
    /// Searches by the template's id, which is not the id that SetInventory and RemoveInventory
    /// take.
    /// </summary>
    InventoryDynamicModel? GetInventoryByTemplateId(string templateId);
    void SetInventory(string id, InventoryDynamicModel record);
    void RemoveInventory(string id);
    int GetInventoryCount();
    string GetSerializedInventoryData();

    IReadOnlyCollection<string> Progress { get; }
    /// <summary>
    /// Progress is looked up by template id only, while SetProgress and RemoveProgress take the
    /// record's own id. Don't pass one where the other is meant: both are strings, so the compiler
    /// won't object.
    /// </summary>
    ProgressDynamicModel? GetProgressByTemplateId(string templateId);
    /// <returns>-1 where no progress is known.</returns>
    int GetProgressLevel(string templateId);
    void SetProgress(string id, ProgressDynamicModel record);
    void RemoveProgress(string id);
    int GetProgressCount();
    string GetSerializedProgressData();

    IReadOnlyCollection<string> Quests { get; }
    QuestDynamicModel? GetQuest(string id);
    void SetQuest(string id, QuestDynamicModel record);
    void RemoveQuest(string id);
    int GetQuestsCount();
    string GetSerializedQuestsData();

    /// <summary>
    /// The ids for GetQuestGroup, SetQuestsGroup and RemoveQuestsGroup. Quests have their own set
    /// above.
    /// </summary>
    IReadOnlyCollection<string> QuestsGroups { get; }
    QuestGroupDynamicModel? GetQuestGroup(string id);
    void SetQuestsGroup(string id, QuestGroupDynamicModel record);
    void RemoveQuestsGroup(string id);
    int GetQuestsGroupsCount();
    string GetSerializedQuestsGroupsData();

    IReadOnlyCollection<string> Statistics { get; }
    StatisticsDynamicModel? GetStatistic(string id);
    void SetStatistic(string id, StatisticsDynamicModel record);
    void RemoveStatistic(string id);
    int GetStatisticsCount();
    string GetSerializedStatisticsData();

    IReadOnlyCollection<string> Sales { get; }
    SaleDynamicModel? GetSale(string id);
    void SetSale(string id, SaleDynamicModel record);
    void RemoveSale(string id);
    int GetSalesCount();
    string GetSerializedSalesData();

    /// <summary>
    /// Apart from Sales, with a record type of its own, so an id from one list is not meant for the
    /// other's lookup.
    /// </summary>
    IReadOnlyCollection<string> IncrementalSales { get; }
    IncrementalSaleDynamicModel? GetIncrementalSale(string id);
    void SetIncrementalSale(string id, IncrementalSaleDynamicModel record);
    void RemoveIncrementalSale(string id);
    int GetIncrementalSalesCount();
    string GetSerializedIncrementalSalesData();

    IReadOnlyCollection<string> PlayerChests { get; }
    ChestDynamicModel? GetPlayerChest(string id);
    void SetPlayerChest(string id, ChestDynamicModel record);
    void RemovePlayerChest(string id);
    int GetPlayerChestsCount();
    string GetSerializedPlayerChestData();

    /// <summary>
    /// Player chests and free chests share the type ChestDynamicModel. The compiler can't tell a
    /// record meant for one from a record meant for the other, so the choice of method decides
    /// where it goes.
    /// </summary>
    IReadOnlyCollection<string> FreeChests { get; }
    ChestDynamicModel? GetFreeChest(string id);
    void SetFreeChest(string id, ChestDynamicModel record);
    void RemoveFreeChest(string id);
    int GetFreeChestsCount();
    string GetSerializedFreeChestData();

    /// <summary>
    /// May be null, so check before use. The inbox is one object, not a set of records by id, and
    /// has no setter here.
    /// </summary>
    InBoxModel? GetInbox();

    void Save();

    void Clear();
}

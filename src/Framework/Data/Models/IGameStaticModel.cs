using Gatehouse.Framework.Data.Progression;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Chests;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Spins;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Rules.Buildings;
using Gatehouse.Framework.Rules.Resources;

namespace Gatehouse.Framework.Data.Models;

/// <summary>
/// What the designers set, by kind and id. A definition that is missing is reported, and none is returned.
/// </summary>
public interface IGameStaticModel
{
    /// <summary>The player's id on the game server, kept on this device. Empty before the first registration.</summary>
    string LocalUserId { get; set; }

    IReadOnlyCollection<string> Crcs { get; }
    string GetCrc(string id);
    void SetCrc(string id, string value);

    IReadOnlyCollection<string> InApps { get; }
    InAppStaticModel? GetInApp(string id);
    void SetInApp(string id, InAppStaticModel record);
    string GetSerializedInAppData();

    IReadOnlyCollection<string> InGames { get; }
    InGameStaticModel? GetInGame(string id);
    void SetInGame(string id, InGameStaticModel record);
    string GetSerializedInGameData();

    IReadOnlyCollection<string> Resources { get; }
    ResourceStaticModel? GetResource(string id);
    void SetResource(string id, ResourceStaticModel record);
    string GetSerializedResourceData();
    ResourceStaticModel[] GetResourcesArray();
    string? GetPremiumResourceId();

    IReadOnlyCollection<string> Characters { get; }
    CharacterStaticModel? GetCharacter(string id);
    void SetCharacter(string id, CharacterStaticModel record);
    string GetSerializedCharacterData();

    IReadOnlyCollection<string> Levelings { get; }
    IReadOnlyDictionary<string, LevelingStaticModel> GetLeveling();
    void SetLeveling(string id, LevelingStaticModel record);
    string GetSerializedLevelingData();

    IReadOnlyCollection<string> Items { get; }
    ItemStaticModel? GetItem(string id);
    void SetItem(string id, ItemStaticModel record);
    string GetSerializedItemData();

    IReadOnlyCollection<string> Buildings { get; }
    BuildingStaticModel? GetBuilding(string id);
    void SetBuilding(string id, BuildingStaticModel record);
    string GetSerializedBuildingData();

    IReadOnlyCollection<string> Inventories { get; }
    InventoryStaticModel? GetInventory(string id);
    void SetInventory(string id, InventoryStaticModel record);
    string GetSerializedInventoryData();

    IReadOnlyCollection<string> Configurations { get; }
    ConfigurationStaticModel? GetConfiguration();
    string GetSerializedConfigurationData();

    IReadOnlyCollection<string> GachaSpins { get; }
    GachaSpinStaticModel? GetGachaSpin(string id);
    void SetGachaSpin(string id, GachaSpinStaticModel record);
    string GetSerializedGachaSpinData();

    IReadOnlyCollection<string> Bundles { get; }
    BundleModel? GetBundleModel(string id);

    IReadOnlyCollection<string> Arenas { get; }
    ArenaStaticModel? GetArena(string id);
    void SetArena(string id, ArenaStaticModel record);
    string GetSerializedArenaData();

    IReadOnlyCollection<string> QuestGroups { get; }
    QuestGroupStaticModel? GetQuestGroup(string id);
    void SetQuestGroup(string id, QuestGroupStaticModel record);
    string GetSerializedQuestGroupData();

    IReadOnlyCollection<string> Quests { get; }
    QuestStaticModel? GetQuest(string id);
    void SetQuest(string id, QuestStaticModel record);
    string GetSerializedQuestData();

    IReadOnlyCollection<string> Chests { get; }
    ChestStaticModel? GetChest(string id);
    void SetChest(string id, ChestStaticModel record);
    string GetSerializedChestData();

    void Clear();

    /// <summary>Fills the target from the copy of the game-data file on this device, if that is the file named.</summary>
    bool UseBundleInCache(object target, string bundleName, string crc);

    /// <summary>Fills the target from a game-data file and keeps the file for the next start.</summary>
    /// <returns>False when the text is not the one that the checksum was made of, or can't be read.</returns>
    bool SetAndSave(object target, string bundleName, string crc, string content);
}

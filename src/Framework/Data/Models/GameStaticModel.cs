using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Backend.Signing;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Progression;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Metagame.Characters;
using Gatehouse.Framework.Metagame.Chests;
using Gatehouse.Framework.Metagame.Items;
using Gatehouse.Framework.Metagame.Spins;
using Gatehouse.Framework.Monetisation.Analytics;
using Gatehouse.Framework.Monetisation.Store;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Rules.Buildings;
using Gatehouse.Framework.Rules.Resources;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Models;

/// <summary>The game data with the framework's own records.</summary>
public sealed class GameStaticModel(IJsonSystem json, ISecuritySigner security, Preferences preferences)
    : GameStaticModel<
        InAppStaticModel, InGameStaticModel, ResourceStaticModel, CharacterStaticModel, ItemStaticModel, BuildingStaticModel,
        InventoryStaticModel, ConfigurationStaticModel, GachaSpinStaticModel, BundleModel, ArenaStaticModel, QuestStaticModel,
        QuestGroupStaticModel>(json, security, preferences);

/// <summary>The game data, with records that a game may extend. Its maps are the members of the game-data file.</summary>
public abstract class GameStaticModel<
    TInApps, TInGames, TResources, TCharacters, TItems, TBuildings, TInventory, TConfig, TGachaSpin, TBundle, TArena, TQuest, TQuestGroup>(
    IJsonSystem json, ISecuritySigner security, Preferences preferences) : IGameStaticModel
    where TInApps : InAppStaticModel
    where TInGames : InGameStaticModel
    where TResources : ResourceStaticModel
    where TCharacters : CharacterStaticModel
    where TItems : ItemStaticModel
    where TBuildings : BuildingStaticModel
    where TInventory : InventoryStaticModel
    where TConfig : ConfigurationStaticModel
    where TGachaSpin : GachaSpinStaticModel
    where TBundle : BundleModel
    where TArena : ArenaStaticModel
    where TQuest : QuestStaticModel
    where TQuestGroup : QuestGroupStaticModel
{
    private const string UserIdKey = "lpid";
    private const string BundleNameKey = "gdbn";
    private const string BundleCrcKey = "gdc";
    private const string BundleContentKey = "gdf";

    [Inject]
    private readonly IAnalyticsProvider _analyticsProvider = null!;

    [JsonIgnore]
    public string LocalUserId
    {
        get => preferences.GetText(UserIdKey);
        set => preferences.Set(UserIdKey, value);
    }

    public Dictionary<string, string> crcList { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Crcs => crcList.Keys;
    public string GetCrc(string id) => Find(crcList, id, "Crc") ?? "";
    public void SetCrc(string id, string value) => crcList[id] = value;

    public Dictionary<string, TInApps> inApps { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> InApps => inApps.Keys;
    public InAppStaticModel? GetInApp(string id) => Find(inApps, id, "InApp");
    public void SetInApp(string id, InAppStaticModel record) => Set(inApps, id, record);
    public string GetSerializedInAppData() => json.SerializeObject(inApps);

    public Dictionary<string, TInGames> inGames { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> InGames => inGames.Keys;
    public InGameStaticModel? GetInGame(string id) => Find(inGames, id, "InGame");
    public void SetInGame(string id, InGameStaticModel record) => Set(inGames, id, record);
    public string GetSerializedInGameData() => json.SerializeObject(inGames);

    public Dictionary<string, TResources> resources { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Resources => resources.Keys;
    public ResourceStaticModel? GetResource(string id) => Find(resources, id, "Resource");
    public void SetResource(string id, ResourceStaticModel record) => Set(resources, id, record);
    public string GetSerializedResourceData() => json.SerializeObject(resources);
    public ResourceStaticModel[] GetResourcesArray() => [.. resources.Values];
    public string? GetPremiumResourceId() => resources.Values.FirstOrDefault(resource => resource.premium)?.id;

    public Dictionary<string, TCharacters> characters { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Characters => characters.Keys;
    public CharacterStaticModel? GetCharacter(string id) => Find(characters, id, "Character");
    public void SetCharacter(string id, CharacterStaticModel record) => Set(characters, id, record);
    public string GetSerializedCharacterData() => json.SerializeObject(characters);

    public Dictionary<string, LevelingStaticModel> leveling { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Levelings => leveling.Keys;
    public IReadOnlyDictionary<string, LevelingStaticModel> GetLeveling() => leveling;
    public void SetLeveling(string id, LevelingStaticModel record) => leveling[id] = record;
    public string GetSerializedLevelingData() => json.SerializeObject(leveling);

    public Dictionary<string, TItems> items { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Items => items.Keys;
    public ItemStaticModel? GetItem(string id) => Find(items, id, "Item");
    public void SetItem(string id, ItemStaticModel record) => Set(items, id, record);
    public string GetSerializedItemData() => json.SerializeObject(items);

    public Dictionary<string, TBuildings> buildings { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Buildings => buildings.Keys;
    public BuildingStaticModel? GetBuilding(string id) => Find(buildings, id, "Building");
    public void SetBuilding(string id, BuildingStaticModel record) => Set(buildings, id, record);
    public string GetSerializedBuildingData() => json.SerializeObject(buildings);

    public Dictionary<string, TInventory> inventories { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Inventories => inventories.Keys;
    public InventoryStaticModel? GetInventory(string id) => Find(inventories, id, "Inventory");
    public void SetInventory(string id, InventoryStaticModel record) => Set(inventories, id, record);
    public string GetSerializedInventoryData() => json.SerializeObject(inventories);

    public Dictionary<string, TConfig> config { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Configurations => config.Keys;
    public ConfigurationStaticModel? GetConfiguration() => Find(config, "config", "Configuration");
    public string GetSerializedConfigurationData() => json.SerializeObject(config);

    public Dictionary<string, TGachaSpin> spins { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> GachaSpins => spins.Keys;
    public GachaSpinStaticModel? GetGachaSpin(string id) => Find(spins, id, "Spin");
    public void SetGachaSpin(string id, GachaSpinStaticModel record) => Set(spins, id, record);
    public string GetSerializedGachaSpinData() => json.SerializeObject(spins);

    public Dictionary<string, TBundle> bundles { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Bundles => bundles.Keys;
    public BundleModel? GetBundleModel(string id) => Find(bundles, id, "Bundle");

    public Dictionary<string, TArena> arenas { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Arenas => arenas.Keys;
    public ArenaStaticModel? GetArena(string id) => Find(arenas, id, "Arena");
    public void SetArena(string id, ArenaStaticModel record) => Set(arenas, id, record);
    public string GetSerializedArenaData() => json.SerializeObject(arenas);

    public Dictionary<string, TQuestGroup> questGroups { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> QuestGroups => questGroups.Keys;
    public QuestGroupStaticModel? GetQuestGroup(string id) => Find(questGroups, id, "QuestGroup");
    public void SetQuestGroup(string id, QuestGroupStaticModel record) => Set(questGroups, id, record);
    public string GetSerializedQuestGroupData() => json.SerializeObject(questGroups);

    public Dictionary<string, TQuest> quests { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Quests => quests.Keys;
    public QuestStaticModel? GetQuest(string id) => Find(quests, id, "Quest");
    public void SetQuest(string id, QuestStaticModel record) => Set(quests, id, record);
    public string GetSerializedQuestData() => json.SerializeObject(quests);

    public Dictionary<string, ChestStaticModel> chests { get; } = [];
    [JsonIgnore] public IReadOnlyCollection<string> Chests => chests.Keys;
    public ChestStaticModel? GetChest(string id) => Find(chests, id, "Chest");
    public void SetChest(string id, ChestStaticModel record) => chests[id] = record;
    public string GetSerializedChestData() => json.SerializeObject(chests);

    public virtual void Clear()
    {
        crcList.Clear();
        inApps.Clear();
        inGames.Clear();
        resources.Clear();
        characters.Clear();
        leveling.Clear();
        items.Clear();
        buildings.Clear();
        inventories.Clear();
        config.Clear();
        spins.Clear();
        bundles.Clear();
        arenas.Clear();
        questGroups.Clear();
        quests.Clear();
        chests.Clear();
    }

    public bool UseBundleInCache(object target, string bundleName, string crc)
    {
        if (preferences.GetText(BundleNameKey) != bundleName || preferences.GetText(BundleCrcKey) != crc)
        {
            return false;
        }

        var content = preferences.GetText(BundleContentKey);
        var digest = security.Md5(content);
        if (digest != crc)
        {
            Log.Info($"GameData cache file wrong CRC. Local={digest} Remote={crc} Requesting a new file.");
            return false;
        }

        Log.Info($"Using GameData from cache! {bundleName}");
        return Set(target, content);
    }

    public bool SetAndSave(object target, string bundleName, string crc, string content)
    {
        var digest = security.Md5(content);
        if (digest != crc)
        {
            Log.Error($"GameData file {bundleName} has a wrong CRC. Local={digest} Remote={crc}");
            return false;
        }

        if (!Set(target, content))
        {
            return false;
        }

        preferences.Set(BundleNameKey, bundleName);
        preferences.Set(BundleCrcKey, digest);
        preferences.Set(BundleContentKey, content);
        Log.Info($"New game data used and saved for next boot ups {bundleName}");
        return true;
    }

    protected void SendMissingDefinitionError(string elementType, string templateId)
    {
        var message = $"Missing static of type {elementType} with id {templateId}";
        _analyticsProvider.SendEvent(new ErrorEvent("MISSING_STATIC", ErrorEvent.ESeverity.Critical, message));
        Log.Error(message);
    }

    // A record of another type than this game's has no place here.
    private static void Set<T>(Dictionary<string, T> definitions, string id, object record)
        where T : class =>
        definitions[id] = (record as T)!;

    private T? Find<T>(Dictionary<string, T> definitions, string id, string kind)
        where T : class
    {
        if (!definitions.TryGetValue(id, out var definition))
        {
            SendMissingDefinitionError(kind, id);
        }

        return definition;
    }

    private bool Set(object target, string content)
    {
        try
        {
            json.PopulateObject(content, target);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"UNABLE TO DESERIALIZE GAME STATIC DATA CONTENT. FORCING RELOAD. {error}");
            return false;
        }
    }
}

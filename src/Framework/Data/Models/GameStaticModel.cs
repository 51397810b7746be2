/*
 * Keeps the designers' records in one map for each kind and loads them from a JSON text. The
 * constructor makes the maps through Define, which also enters them in the list that IsEmpty looks
 * through. UseBundleInCache tries the text kept in the preferences, and SetAndSave takes a new one
 * and keeps it. Both compare the MD5 of the text with the given crc before Fill reads it into the
 * target, which the caller chooses and which need not be this model. The preferences hold one text
 * at a time, with its name and digest.
 */
using System.Collections;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Items;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Data.Quests;
using Gatehouse.Framework.Data.Store;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Models;

/// <summary>What the designers set, by kind and id. Its maps are the members of the game-data file; a game adds its own.</summary>
public class GameStaticModel
{
    /// <summary>
    /// These names are where the values lie in the preferences. Under a changed name, what a device
    /// has already stored is no longer found.
    /// </summary>
    private const string UserIdKey = "lpid";
    private const string BundleNameKey = "gdbn";
    private const string BundleCrcKey = "gdc";
    private const string BundleContentKey = "gdf";

    private readonly JsonSystem _json;
    private readonly Preferences _preferences;
    /// <summary>
    /// Maps that a derived class makes through Define are in here too, so they count for IsEmpty.
    /// </summary>
    private readonly List<ICollection> _maps = [];

    public GameStaticModel(JsonSystem json, Preferences preferences)
    {
        (_json, _preferences) = (json, preferences);
        // The text given to Define serves only the message about a missing id, such as "Missing
        // static of type Crc with id 7". It need not match the property's name.
        CrcList = Define<string>("Crc");
        InApps = Define<InAppStaticModel>("InApp");
        InGames = Define<InGameStaticModel>("InGame");
        Resources = Define<ResourceStaticModel>("Resource");
        Characters = Define<CharacterStaticModel>("Character");
        Leveling = Define<LevelingStaticModel>("Leveling");
        Items = Define<ItemStaticModel>("Item");
        Buildings = Define<BuildingStaticModel>("Building");
        Inventories = Define<InventoryStaticModel>("Inventory");
        Config = Define<ConfigurationStaticModel>("Configuration");
        Spins = Define<GachaSpinStaticModel>("Spin");
        Bundles = Define<BundleModel>("Bundle");
        Arenas = Define<ArenaStaticModel>("Arena");
        QuestGroups = Define<QuestGroupStaticModel>("QuestGroup");
        Quests = Define<QuestStaticModel>("Quest");
        Chests = Define<ChestStaticModel>("Chest");
    }

    /// <summary>Somebody has looked for a record that isn't there. Tells which.</summary>
    public event Action<string>? RecordMissed;

    /// <summary>The number under which the server knows the player of this device. Empty before he has an account.</summary>
    [JsonIgnore]
    public string LocalUserId
    {
        // Goes to the preferences each time, and the model keeps no copy of its own.
        get => _preferences.GetText(UserIdKey);
        set => _preferences.Set(UserIdKey, value);
    }

    /// <summary>No data has come yet.</summary>
    [JsonIgnore]
    public bool IsEmpty => _maps.TrueForAll(map => map.Count == 0);

    /// <summary>What was wrong with the last data that could not be read. Other data may have come since.</summary>
    [JsonIgnore]
    public DataFileException? Mistake { get; private set; }

    /// <summary>
    /// The maps have no setters, so the objects made in the constructor stay for the life of the
    /// model, and a map may be held across loads.
    /// </summary>
    public Records<string> CrcList { get; }

    public Records<InAppStaticModel> InApps { get; }

    public Records<InGameStaticModel> InGames { get; }

    public Records<ResourceStaticModel> Resources { get; }

    public Records<CharacterStaticModel> Characters { get; }

    public Records<LevelingStaticModel> Leveling { get; }

    public Records<ItemStaticModel> Items { get; }

    public Records<BuildingStaticModel> Buildings { get; }

    public Records<InventoryStaticModel> Inventories { get; }

    /// <summary>
    /// GetConfiguration looks here for the id "config". If it is missing, the miss is reported and
    /// the caller gets a new record of defaults.
    /// </summary>
    public Records<ConfigurationStaticModel> Config { get; }

    public Records<GachaSpinStaticModel> Spins { get; }

    public Records<BundleModel> Bundles { get; }

    public Records<ArenaStaticModel> Arenas { get; }

    public Records<QuestGroupStaticModel> QuestGroups { get; }

    public Records<QuestStaticModel> Quests { get; }

    public Records<ChestStaticModel> Chests { get; }

    /// <summary>The one record of settings.</summary>
    public ConfigurationStaticModel GetConfiguration() => Config.Find("config") ?? new ConfigurationStaticModel();

    /// <summary>
    /// Searches the values directly, so finding none gives null without raising RecordMissed.
    /// </summary>
    public string? GetPremiumResourceId() => Resources.Values.FirstOrDefault(resource => resource.Premium)?.Id;

    /// <summary>Fills the target from the copy on this device, if that is the file named.</summary>
    public bool UseBundleInCache(object target, string bundleName, string crc)
    {
        // Both name and crc must match, so a file that keeps its name but changes its content is
        // not taken from the cache.
        if (_preferences.GetText(BundleNameKey) != bundleName || _preferences.GetText(BundleCrcKey) != crc)
        {
            return false;
        }

        var content = _preferences.GetText(BundleContentKey);
        // The digest is made anew from the stored text, because a matching stored crc says nothing
        // of the text beside it. Upper and lower case count in the comparison.
        var digest = content.ToMd5();
        if (digest != crc)
        {
            Log.Info($"GameData cache file wrong CRC. Local={digest} Remote={crc} Requesting a new file.");
            return false;
        }

        Log.Info($"Using GameData from cache! {bundleName}");
        // A text that passes the check can still fail to parse. The caller then gets false, just
        // as when nothing is cached.
        return Fill(target, bundleName, content);
    }

    /// <summary>
    /// False means that nothing was stored, and the copy from before remains. With a wrong digest
    /// the target isn't touched either.
    /// </summary>
    public bool SetAndSave(object target, string bundleName, string crc, string content)
    {
        var digest = content.ToMd5();
        if (digest != crc)
        {
            Log.Error($"GameData file {bundleName} has a wrong CRC. Local={digest} Remote={crc}");
            return false;
        }

        // Filling comes before storing, so a text that can't be read never replaces the stored
        // copy.
        if (!Fill(target, bundleName, content))
        {
            return false;
        }

        // The three entries belong together. Were only the name and crc renewed, UseBundleInCache
        // would find that the old text has another digest and refuse it.
        _preferences.Set(BundleNameKey, bundleName);
        _preferences.Set(BundleCrcKey, digest);
        _preferences.Set(BundleContentKey, content);
        Log.Info($"New game data used and saved for next boot ups {bundleName}");
        return true;
    }

    /// <summary>Makes the map of one kind of record, which tells of the ids that it lacks.</summary>
    protected Records<T> Define<T>(string kind)
        where T : class
    {
        // Only Find calls this; the indexer and TryGetValue do not report. The event is looked up
        // at the time of the miss, so handlers added after construction hear of it too.
        var map = new Records<T>(id =>
        {
            var message = $"Missing static of type {kind} with id {id}";
            RecordMissed?.Invoke(message);
            Log.Error(message);
        });
        _maps.Add(map);
        return map;
    }

    private bool Fill(object target, string bundleName, string content)
    {
        try
        {
            // What reaches the callback is only logged as a warning. The load fails only if a
            // JsonException comes out of the call.
            _json.PopulateObject(content, target, mistake => Log.Warning($"{bundleName}:{mistake}"));
            return true;
        }
        catch (JsonException error)
        {
            // Set only here and not cleared by a later success, so judge a load by the returned
            // bool. Exceptions of other kinds go on to the caller.
            Mistake = new DataFileException($"{bundleName}: {error.Message}");
            Log.Error($"UNABLE TO DESERIALIZE GAME STATIC DATA CONTENT. FORCING RELOAD. {Mistake.Message}");
            return false;
        }
    }
}

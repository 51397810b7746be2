using Gatehouse.Engine.Files;
using Gatehouse.Framework.Data.Buildings;
using Gatehouse.Framework.Data.Characters;
using Gatehouse.Framework.Data.Json;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Metagame.Buildings.Rules;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer;

/// <summary>What the designers set, as the server hands it out.</summary>
internal sealed class GameDataFile(ContentFolder content, JsonSystem json)
{
    /// <summary>The server hands it out under this name as well: the game tells of mistakes with it.</summary>
    public const string FileName = "game-data.json";

    private const string PlayerFileName = "player.json";
    private const string ServerFileName = "server.json";
    private const string PlayerId = "<id_user>";

    private readonly Lazy<string> _text = new(() => File.ReadAllText(content.PathOf(FileName)));
    private readonly Lazy<JObject> _data = new(() => (JObject)DataFile.Read(content, FileName)["gameData"]!);
    private readonly Lazy<JObject> _own = new(() => ReadOptional(content, ServerFileName));

    public string Text => _text.Value;

    public string Crc => Text.ToMd5();

    public JObject Data => _data.Value;

    /// <summary>What the server keeps to itself.</summary>
    public JObject Own => _own.Value;

    /// <summary>What the resources and the time cost.</summary>
    public ResourcesWarehouse Prices => field ??= new ResourcesWarehouse { Definitions = Read<ResourceStaticModel>("resources") };

    public ConfigurationStaticModel Configuration =>
        field ??= Read<ConfigurationStaticModel>("config").GetValueOrDefault("config") ?? new ConfigurationStaticModel();

    public Dictionary<string, CharacterStaticModel> Characters => field ??= Read<CharacterStaticModel>("characters");

    private Dictionary<string, BuildingStaticModel> Buildings => field ??= Read<BuildingStaticModel>("buildings");

    /// <summary>The oldest version of the program that may still play.</summary>
    public float RequiredVersion => (float?)Data.SelectToken("config.config.required_version") ?? 0;

    public IEnumerable<KeyValuePair<string, int>> InitialResources =>
        from resource in (Data["resources"] as JObject ?? []).Properties()
        select new KeyValuePair<string, int>(resource.Name, (int?)resource.Value.SelectToken("initial") ?? 0);

    /// <summary>The designers' records of one kind, by id.</summary>
    public Dictionary<string, T> Read<T>(string kind) =>
        (Data[kind] ?? Own[kind]) is { } records ? json.DeserializeObject<Dictionary<string, T>>(records.ToString(Formatting.None)) ?? [] : [];

    /// <summary>What a new player has beside his resources. Many games give nothing.</summary>
    public IEnumerable<KeyValuePair<string, JToken>> InitialBelongings(string playerId) =>
        from kind in ReadOptional(content, PlayerFileName).Properties()
        select KeyValuePair.Create(kind.Name, JToken.Parse(kind.Value.ToString(Formatting.None).Replace(PlayerId, playerId, StringComparison.Ordinal)));

    /// <summary>The rules of buildings, over a copy of what the player has.</summary>
    public BuildingsController RulesOf(Account account)
    {
        var resources = new ResourcesWarehouse { Definitions = Prices.Definitions };
        foreach (var (resource, amount) in account.Resources)
        {
            resources.Set(resource, amount);
        }

        return new BuildingsController(new BuildingsRegistry
        {
            Templates = Buildings,
            Buildings = account.Read<BuildingDynamicModel>("buildings"),
            Resources = resources,
        });
    }

    /// <summary>How much of a resource the player still has room for.</summary>
    public int RoomFor(Account account, string resource) =>
        Math.Max(0, RulesOf(account).GetMaxCapacity(resource) - account.Resources.GetValueOrDefault(resource));

    private static JObject ReadOptional(ContentFolder content, string fileName) => File.Exists(content.PathOf(fileName)) ? DataFile.Read(content, fileName) : [];
}

using System.Security.Cryptography;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Monetisation.Store;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Backend.LocalServer;

/// <summary>What the designers set, as the server hands it out.</summary>
internal sealed class GameDataFile(ContentFolder content)
{
    private const string FileName = "game-data.json";

    private readonly Lazy<byte[]> _bytes = new(() => File.ReadAllBytes(content.PathOf(FileName)));
    private readonly Lazy<JObject> _data = new(() => (JObject)DataFile.Read(content, FileName)["gameData"]!);

    public byte[] Bytes => _bytes.Value;

    public string Crc => Convert.ToHexStringLower(MD5.HashData(Bytes));

    /// <summary>The name holds the digest, so that a new content is never taken for the old one.</summary>
    public string Name => $"game-data-{Crc}.json";

    public JObject Data => _data.Value;

    /// <summary>The oldest version of the program that may still play.</summary>
    public float RequiredVersion => (float?)Data["config"]?["config"]?["required_version"] ?? 0;

    public IEnumerable<KeyValuePair<string, int>> InitialResources =>
        from resource in ((JObject?)Data["resources"] ?? []).Properties()
        select new KeyValuePair<string, int>(resource.Name, (int?)resource.Value["initial"] ?? 0);

    public InAppStaticModel? FindPack(string id) => ((JObject?)Data["inApps"])?.GetValue(id, StringComparison.Ordinal)?.ToObject<InAppStaticModel>();
}

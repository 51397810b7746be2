/*
 * Holds what stays the same from one scene to the next, while a SceneFileReader holds the state of
 * a single reading. The constructor sorts the node keys and sets up the serializer; prefabs are
 * read when first asked for and then kept. Names of scenes and prefabs are listed from the content
 * folder on each request.
 */
using System.Collections.Frozen;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>Everything that reading a scene file needs to know: component types, prefabs, extra keys.</summary>
public sealed class SceneFiles
{
    /// <summary>
    /// Feeds the suggestions by way of KnownKeys. What a key does is decided in
    /// SceneFileReader.Set, so a new case there needs its name here.
    /// </summary>
    private static readonly string[] CommonKeys =
    [
        "name", "tag", "layer", "active", "position", "rotation", "scale",
        "component", "components", "children", "prefab", "overrides",
    ];

    /// <summary>
    /// Null stands for a prefab that was looked for and has no file.
    /// </summary>
    private readonly Dictionary<string, JObject?> _prefabs = new(StringComparer.Ordinal);

    public SceneFiles(ContentFolder content, ComponentTypes types, IEnumerable<INodeKey> nodeKeys, IEnumerable<JsonConverter> converters)
    {
        Content = content;
        Types = types;
        // A member that a record doesn't have throws, which ReadValue turns into a mistake with
        // its place. The given converters are asked before the built-in ones.
        Serializer = JsonSerializer.Create(new JsonSerializerSettings
        {
            Converters = [.. converters, .. ValueConverters.All],
            MissingMemberHandling = MissingMemberHandling.Error,
        });
        NodeKeys = nodeKeys.ToFrozenDictionary(key => key.Key);
        FirstKeys = [.. nodeKeys.Where(key => key.BringsComponents)];
    }

    public ContentFolder Content { get; }

    public ComponentTypes Types { get; }

    public FrozenDictionary<string, INodeKey> NodeKeys { get; }

    /// <summary>The node keys that bring components along.</summary>
    public IReadOnlyList<INodeKey> FirstKeys { get; }

    public JsonSerializer Serializer { get; }

    public IEnumerable<string> KnownKeys => CommonKeys.Concat(NodeKeys.Keys);

    public IEnumerable<string> PrefabNames => Content.Names("prefabs", ".json");

    /// <summary>
    /// Without their folders, so a name can come twice, which SceneBuilder reports.
    /// </summary>
    public IEnumerable<string> SceneNames => Content.Names("scenes", ".json").Select(name => Path.GetFileName(name));

    public JObject? FindPrefab(string name)
    {
        if (!_prefabs.TryGetValue(name, out var prefab))
        {
            var file = $"prefabs/{name}.json";
            try
            {
                prefab = File.Exists(Content.PathOf(file)) ? DataFile.Read(Content, file) : null;
            }
            catch (DataFileException error)
            {
                // It leaves its place empty, and the rest of the scene stands.
                Log.Error(error.Message);
                prefab = new JObject { ["name"] = name };
            }

            // Missing and broken prefabs are kept too, so each name costs one look at the disk and
            // one message.
            _prefabs.Add(name, prefab);
        }

        return prefab;
    }

    /// <summary>The file of a scene, in whichever folder below "scenes" it lies.</summary>
    public string FileOf(string scene)
    {
        // Of several scenes with the same name, the first one listed opens.
        var name = Content.Names("scenes", ".json").FirstOrDefault(name => Path.GetFileName(name) == scene)
            ?? throw new DataFileException($"There is no scene \"{scene}\"." + Suggest.For(scene, SceneNames));
        return $"scenes/{name}.json";
    }
}

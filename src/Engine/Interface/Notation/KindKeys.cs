using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Interface.Notation;

/// <summary><c>"kind": "panel"</c>: the object begins as the file of that name in content/prefabs/Interface.</summary>
internal sealed class KindKey : INodeKey
{
    private const string Folder = "Interface/";

    public string Key => "kind";

    public bool BringsComponents => true;

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        var kind = reader.Read<string>(value, target) ?? "";
        if (!reader.ApplyPrefab(Folder + kind, target))
        {
            var known = reader.PrefabNames.Where(name => name.StartsWith(Folder, StringComparison.Ordinal)).Select(name => name[Folder.Length..]);
            reader.Report.Mistake(value, $"there is no kind \"{kind}\"." + Suggest.For(kind, known));
        }
    }
}

/// <summary><c>"keys": {"caption": "Caption/text"}</c>: what objects of a kind may say of the parts that it brings along.</summary>
internal sealed class OwnKeysKey : INodeKey
{
    public string Key => "keys";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        foreach (var (key, meaning) in reader.Report.Expect<JObject>(value))
        {
            reader.AddKey(target, key, reader.Read<string>(meaning!, target) ?? "");
        }
    }
}

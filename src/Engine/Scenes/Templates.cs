using Gatehouse.Engine.Files;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>Objects to copy: prefabs by name, and any object that stands already.</summary>
public sealed class Templates(SceneFiles files)
{
    private readonly Dictionary<string, SceneObject?> _prefabs = new(StringComparer.Ordinal);

    /// <summary>The prefab of that name, to be copied and never shown itself; none when there is no such file.</summary>
    public SceneObject? Find(string name)
    {
        if (!_prefabs.TryGetValue(name, out var template))
        {
            template = files.FindPrefab(name) is { } node ? Build(node, $"prefabs/{name}.json") : null;
            _prefabs.Add(name, template);
        }

        return template;
    }

    /// <summary>Lets an object be found by that name, as a prefab is.</summary>
    public void Add(string name, SceneObject template) => _prefabs[name] = template;

    /// <summary>Builds what a prefab says, wherever its file lies.</summary>
    public SceneObject Build(JObject prefab, string file)
    {
        var report = new LoadReport(file);
        var reader = new SceneFileReader(files, report);
        var template = reader.Build(prefab);
        reader.Finish();
        report.WriteToLog();
        return template;
    }

    /// <summary>Copies an object with all below it. The copy is named "name(Clone)", belongs nowhere yet and is not injected.</summary>
    public static SceneObject Copy(SceneObject template)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(template, copies);
        copy.Name = template.Name + "(Clone)";
        foreach (var (original, made) in copies)
        {
            if (original is Component component)
            {
                ComponentFields.Copy(component, (Component)made, copies);
            }
        }

        return copy;
    }

    private static SceneObject CopyTree(SceneObject template, Dictionary<object, object> copies)
    {
        var copy = new SceneObject(template.Name)
        {
            Tag = template.Tag,
            Layer = template.Layer,
            Active = template.Active,
            Position = template.Position,
            Rotation = template.Rotation,
            Scale = template.Scale,
        };
        copies.Add(template, copy);
        foreach (var component in template.Components)
        {
            copies.Add(component, copy.Add((Component)Activator.CreateInstance(component.GetType())!));
        }

        foreach (var child in template.Children)
        {
            CopyTree(child, copies).SetParent(copy, keepWorldPlace: false);
        }

        return copy;
    }
}

/*
 * Turns JSON nodes into a tree of objects in two phases. Build makes an object, hangs it below its
 * parent and hands it to Apply, which goes through the node's keys and comes back to Build or
 * Apply for children, overrides and prefabs. Plain fields are written on the way, while fields
 * that refer to objects or components wait in a list until Finish, which therefore comes after the
 * last Build. Own keys and open prefabs are remembered across the whole recursion.
 */
using System.Collections;
using System.Numerics;
using Gatehouse.Engine.Files;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>
/// Builds the objects that one file describes. References are followed when the whole tree stands,
/// and every mistake goes into the report: the rest is built all the same.
/// </summary>
public sealed class SceneFileReader(SceneFiles files, LoadReport report)
{
    /// <summary>
    /// Runs in the order of adding, and is emptied by Finish.
    /// </summary>
    private readonly List<Action> _references = [];
    /// <summary>
    /// By object, then by key: the meaning that SetOther takes apart.
    /// </summary>
    private readonly Dictionary<SceneObject, Dictionary<string, string>> _ownKeys = [];
    /// <summary>
    /// The prefabs being applied right now, from the outermost to the innermost; UsePrefab stops at
    /// a name that is already here.
    /// </summary>
    private readonly HashSet<string> _openPrefabs = [];

    public LoadReport Report => report;

    public IEnumerable<string> PrefabNames => files.PrefabNames;

    public SceneObject Build(JObject node, SceneObject? parent = null)
    {
        // The prefab is built completely before the node is applied, so what the node says wins
        // over the prefab.
        var built = node["prefab"] is { } prefab ? BuildPrefab(prefab) : new SceneObject("Object");
        // A node with a prefab may do without a name: it keeps the one that the prefab gave it.
        if ((node["name"] ?? node["kind"]) is { } name)
        {
            built.Name = Read<string>(name, built) ?? built.Name;
        }
        else if (node["prefab"] is null)
        {
            report.Mistake(node, "an object needs a \"name\"");
        }

        if (parent is not null)
        {
            // A position in the data is relative to the parent. Keeping the world place would
            // recalculate the position that the prefab has just set.
            built.SetParent(parent, keepWorldPlace: false);
        }

        Apply(node, built);
        return built;
    }

    /// <summary>Sets on an object what a node says of it; what the node leaves out stays.</summary>
    public void Apply(JObject node, SceneObject target)
    {
        // Components come before the other keys, because a key such as "text" may be a field of
        // one of them, and SetPart finds it only on a component that is already there.
        if (node["component"] is { } single)
        {
            SetComponent(target, Read<string>(single, target) ?? "", single);
        }

        foreach (var key in files.FirstKeys)
        {
            // A key of the object's own hides a node key of the same name, and waits for the last
            // loop.
            if (node[key.Key] is { } value && !IsOwnKey(target, key.Key))
            {
                key.Read(target, value, this);
            }
        }

        if (node["components"] is { } components)
        {
            foreach (var (type, fields) in report.Expect<JObject>(components))
            {
                SetComponent(target, type, fields!, report.Expect<JObject>(fields));
            }
        }

        foreach (var (key, value) in node)
        {
            // First keys were read above and would take effect twice here. An own key that hides
            // one was held back there, and has its turn now.
            if (IsOwnKey(target, key) || !files.FirstKeys.Any(first => first.Key == key))
            {
                Set(target, key, value!);
            }
        }
    }

    /// <summary>Sets one thing that a node may say of its object: a common key, one of the node keys, or a field of its components.</summary>
    public void Set(SceneObject target, string key, JToken value)
    {
        switch (key)
        {
            // Build and Apply deal with these, and a comment is for people. Without this case they
            // would reach SetOther and be reported as unknown. It also means that an override
            // can't rename its object.
            case "name" or "prefab" or "comment" or "component" or "components":
                break;
            case "tag":
                target.Tag = Read<string>(value, target) ?? "";
                break;
            case "layer":
                target.Layer = Read<string>(value, target) ?? "";
                break;
            case "active":
                // From here on, null or an unreadable value keeps the present state, whereas tag
                // and layer above become empty.
                target.Active = Read(value, target, target.Active);
                break;
            case "position":
                target.Position = Read(value, target, target.Position);
                break;
            case "rotation":
                target.Rotation = Read(value, target, target.Rotation);
                break;
            case "scale":
                target.Scale = Read(value, target, target.Scale);
                break;
            case "children":
                foreach (var child in report.ExpectObjects(value))
                {
                    Build(child, target);
                }

                break;
            case "overrides":
                // The paths start at the target. Keys are set in the order of the node, so
                // children from the same node are found only if they stand before the overrides;
                // those of a prefab are there already.
                foreach (var (path, changes) in report.Expect<JObject>(value))
                {
                    if (target.Find(path) is { } below)
                    {
                        Apply(report.Expect<JObject>(changes), below);
                    }
                    else
                    {
                        report.Mistake(changes, NoSuchObject(target, path));
                    }
                }

                break;
            default:
                SetOther(target, key, value);
                break;
        }
    }

    /// <summary>Gives an object a key of its own, which sets something on it or below: <c>"caption": "Label/text"</c>.</summary>
    public void AddKey(SceneObject target, string key, string meaning)
    {
        if (!_ownKeys.TryGetValue(target, out var keys))
        {
            _ownKeys.Add(target, keys = []);
        }

        // A later meaning replaces an earlier one for the same key.
        keys[key] = meaning;
    }

    /// <summary>Puts off what needs the whole tree, until <see cref="Finish"/>.</summary>
    public void Later(Action work) => _references.Add(work);

    /// <summary>Sets on an object what the root of a prefab says, without its name. Answers false when there is no such file.</summary>
    public bool ApplyPrefab(string name, SceneObject target) => UsePrefab(name, prefab => Apply(prefab, target));

    /// <summary>Sets the fields of the object's component of that name, which is added when missing.</summary>
    public Component? SetComponent(SceneObject target, string typeName, JToken place, JObject? fields = null)
    {
        var type = files.Types.Find(typeName);
        if (type is null)
        {
            report.Mistake(place, $"there is no component \"{typeName}\"." + Suggest.For(typeName, files.Types.Names));
            return null;
        }

        // A component that refines the one asked for takes its fields: a special button is a button.
        var component = target.Components.FirstOrDefault(type.IsInstanceOfType)
            ?? target.Add((Component)Activator.CreateInstance(type)!);
        foreach (var (name, value) in fields ?? [])
        {
            SetField(component, name, value!);
        }

        return component;
    }

    public void SetField(Component component, string name, JToken value)
    {
        // The actual type, which may refine the one that the data named, so the fields of the
        // refinement can be set as well.
        var type = component.GetType();
        if (ComponentFields.Find(type, name) is not { } field)
        {
            report.Mistake(value, $"{type.Name} has no field \"{name}\"." + Suggest.For(name, ComponentFields.Of(type).Select(f => f.Name)));
            return;
        }

        // The path of a reference may lead to an object that is built later, so it is followed in
        // Finish. It is also written when nothing was found, which makes the field null; a plain
        // field stays as it was when ReadValue answers null.
        if (IsReference(field.Type))
        {
            _references.Add(() => field.Write(component, ReadValue(field.Type, value, component.Object)));
        }
        else if (ReadValue(field.Type, value, component.Object) is { } read)
        {
            field.Write(component, read);
        }
    }

    /// <summary>Follows the references. To be called once, when everything is built.</summary>
    public void Finish()
    {
        // The work must not put off more work: a list that grows while it is enumerated throws.
        foreach (var follow in _references)
        {
            follow();
        }

        _references.Clear();
    }

    /// <summary>Reads one value, or reports why it can't be read and answers the other one.</summary>
    public T? Read<T>(JToken value, SceneObject from, T? otherwise = default) => ReadValue(typeof(T), value, from) is T read ? read : otherwise;

    /// <summary>
    /// Interfaces count because components can be asked for by them; generic ones don't, and go to
    /// the serializer. Arrays and lists follow their items: a List of SceneObject is a reference, a
    /// List of float is not.
    /// </summary>
    private static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component)) || (type.IsInterface && !type.IsGenericType)
        || (ItemType(type) is { } item && IsReference(item));

    /// <summary>What an array or a list holds; none for all other types.</summary>
    internal static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private static string NoSuchObject(SceneObject from, string path)
    {
        var steps = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        var deepest = path.StartsWith('/') ? null : from;
        var known = 0;
        // Walks as far as the path holds, so that the suggestion fits the step that failed. With
        // "Frame/Handel", Frame is found, known becomes 1, and "Handel" is compared with the names
        // of Frame's children. A path from the root has no deepest object until its first step is
        // found.
        while (known < steps.Length && (deepest is null ? from.Find("/" + steps[0]) : deepest.Find(steps[known])) is { } next)
        {
            deepest = next;
            known++;
        }

        // Without a deepest object the first step has failed, so the scene's roots are the
        // candidates.
        var names = (deepest?.Children ?? from.Scene?.Roots ?? []).Select(found => found.Name);
        return $"there is no object \"{path}\" from \"{from.Path}\" on." + (known < steps.Length ? Suggest.For(steps[known], names) : "");
    }

    private bool IsOwnKey(SceneObject target, string key) => _ownKeys.GetValueOrDefault(target)?.ContainsKey(key) == true;

    private void SetOther(SceneObject target, string key, JToken value)
    {
        // Own keys come first, then node keys, then fields of components.
        if (!IsOwnKey(target, key))
        {
            SetPart(target, key, value);
            return;
        }

        // One key may set several things, their meanings separated by commas.
        foreach (var meaning in _ownKeys[target][key].Split(',', StringSplitOptions.TrimEntries))
        {
            // The last slash parts the path from the key: "Panel/Label/text" sets "text" on
            // "Panel/Label".
            var cut = meaning.LastIndexOf('/');
            if (cut < 0)
            {
                // Goes past the own keys, since an own key that means a key of the same name would
                // otherwise call itself without end.
                SetPart(target, meaning, value);
            }
            else if (target.Find(meaning[..cut]) is { } part)
            {
                // Parts that only some objects of a kind have are off until somebody speaks of them.
                part.Active = true;
                // Takes the whole way through Set, so the part's common keys and its own keys work
                // here too.
                Set(part, meaning[(cut + 1)..], value);
            }
            else
            {
                report.Mistake(value, $"\"{key}\" stands for \"{meaning}\", but {NoSuchObject(target, meaning[..cut])}");
            }
        }
    }

    private void SetPart(SceneObject target, string key, JToken value)
    {
        if (files.NodeKeys.TryGetValue(key, out var nodeKey))
        {
            nodeKey.Read(target, value, this);
        }
        else if (target.Components.FirstOrDefault(c => ComponentFields.FindOwn(c.GetType(), key) is not null) is { } component)
        {
            // If several components have such a field, the first one added takes the value. The
            // others can be reached through "components", which names the type.
            SetField(component, key, value);
        }
        else
        {
            var known = files.KnownKeys
                .Concat(_ownKeys.GetValueOrDefault(target)?.Keys.AsEnumerable() ?? [])
                .Concat(target.Components.SelectMany(c => ComponentFields.Of(c.GetType())).Select(field => field.Name));
            report.Mistake(value, $"an object has no \"{key}\"." + Suggest.For(key, known.Distinct()));
        }
    }

    private SceneObject BuildPrefab(JToken name)
    {
        var file = name.ToString();
        // Remains the result when the prefab is missing or already open, so the caller still has
        // an object to place and fill.
        var built = new SceneObject(file);
        if (!UsePrefab(file, prefab => built = Build(prefab)))
        {
            report.Mistake(name, $"there is no prefab \"{file}\"." + Suggest.For(file, files.PrefabNames));
        }

        return built;
    }

    private bool UsePrefab(string name, Action<JObject> use)
    {
        if (files.FindPrefab(name) is not { } prefab)
        {
            return false;
        }

        // If A holds B and B holds A, the second opening of A fails here, which ends the recursion
        // with a mistake.
        if (_openPrefabs.Add(name))
        {
            use(prefab);
            // Closed again, so that the same prefab can be used next to itself, just not inside
            // itself.
            _openPrefabs.Remove(name);
        }
        else
        {
            report.Mistake(prefab, $"the prefab \"{name}\" is a part of itself");
        }

        // True says that there is such a prefab, even if it was refused, so the caller doesn't
        // report it as missing too.
        return true;
    }

    private object? ReadValue(Type type, JToken value, SceneObject from)
    {
        // Raw JSON is passed on as the very token that was read, not as a copy. SceneFiles keeps
        // the tokens of prefabs for later uses, so they must not be changed.
        if (type == typeof(JObject) || type == typeof(JToken))
        {
            return value;
        }

        if (value.Type == JTokenType.Null)
        {
            return null;
        }

        try
        {
            // Only a single reference is followed here. A collection of them goes on below, and
            // each item comes back to this line.
            if (IsReference(type) && ItemType(type) is null)
            {
                return Follow(type, value, from);
            }

            if (ItemType(type) is { } itemType)
            {
                // What can't be read is told, and left out.
                var items = report.Expect<JArray>(value).Select(item => ReadValue(itemType, item, from)).Where(static item => item is not null).ToArray();
                // An array is made in its full length and set by index; a list starts empty and
                // has to grow. Reading [1, "x", 3] as whole numbers reports "x" and gives two
                // items.
                var list = (IList)(type.IsArray
                    ? Array.CreateInstance(itemType, items.Length)
                    : Activator.CreateInstance(type)!);
                for (var i = 0; i < items.Length; i++)
                {
                    if (type.IsArray)
                    {
                        list[i] = items[i];
                    }
                    else
                    {
                        list.Add(items[i]);
                    }
                }

                return list;
            }

            // Null was answered above, so the serializer only needs the type inside a nullable
            // one.
            return value.ToObject(Nullable.GetUnderlyingType(type) ?? type, files.Serializer);
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or InvalidCastException or OverflowException)
        {
            // Only a colour or a record can be wrong in ways that its description doesn't tell.
            var wanted = Nullable.GetUnderlyingType(type) ?? type;
            // For a type that it doesn't list, Describe answers the bare name, which tells the
            // next line to add the error's own words.
            var description = Describe(wanted);
            var reason = wanted == typeof(Color) || description == wanted.Name ? ": " + error.Message : "";
            report.Mistake(value, $"{value.ToString(Formatting.None)} can't be read as {description}{reason}");
            return null;
        }
    }

    private object? Follow(Type type, JToken value, SceneObject from)
    {
        // An object or array in place of a path makes the cast throw an ArgumentException, which
        // ReadValue catches and reports.
        var path = (string?)value ?? "";
        if (from.Find(path) is not { } found)
        {
            report.Mistake(value, NoSuchObject(from, path));
            return null;
        }

        if (type == typeof(SceneObject))
        {
            return found;
        }

        // The first match in the order of adding, by class or by interface.
        var component = found.Components.FirstOrDefault(type.IsInstanceOfType);
        if (component is null)
        {
            report.Mistake(value, $"\"{found.Path}\" carries no {type.Name}");
        }

        return component;
    }

    /// <summary>
    /// A nullable enum has to be unwrapped by the caller, as ReadValue does; otherwise only its
    /// type name comes out.
    /// </summary>
    internal static string Describe(Type type) => type.IsEnum
        ? $"one of {string.Join(", ", Enum.GetNames(type))}"
        : (Nullable.GetUnderlyingType(type) ?? type).Name switch
        {
            nameof(Vector3) => "three numbers such as [1, 0, 2.5]",
            nameof(Vector2) => "two numbers such as [1, 2.5]",
            nameof(Area) => "low x, low z, high x and high z such as [0, 0, 4, 3]",
            nameof(Quaternion) => "three angles in degrees such as [0, 90, 0]",
            nameof(Color) => "a colour such as \"#4B91CA\"",
            nameof(Single) or nameof(Double) => "a number",
            nameof(Int32) => "a whole number",
            nameof(Boolean) => "true or false",
            nameof(String) => "a text",
            _ => type.Name,
        };
}

/*
 * Puts an object of a scene file into fields of components at or above it. Read splits the names
 * and queues a Fill for each; that one climbs from the object through its parents to the first
 * component with such a field, and the second Fill picks what suits the field's type and writes or
 * appends it. A name or type that doesn't match is reported as a mistake at the value.
 */
using System.Collections;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Interface.Notation;

/// <summary>
/// <c>"field": "closeButton"</c>: the field of that name receives the object, in the nearest component at or above it
/// that has one. Several are parted by commas. A field that holds a list receives one object after the other.
/// </summary>
internal sealed class FieldKey : INodeKey
{
    public string Key => "field";

    public void Read(SceneObject target, JToken value, SceneFileReader reader)
    {
        foreach (var name in (reader.Read<string>(value, target) ?? "").Split(',', StringSplitOptions.TrimEntries))
        {
            // The search depends on which components the object and its parents carry when it
            // runs, so it is queued instead of done here.
            reader.Later(() => Fill(target, name, value, reader));
        }
    }

    private static void Fill(SceneObject target, string name, JToken value, SceneFileReader reader)
    {
        // Gathers the names passed on the way up, for the suggestion in the report.
        var known = new List<string>();
        for (var above = target; above is not null; above = above.Parent)
        {
            foreach (var component in above.Components)
            {
                // What draws and lays out has fields as well, but they are not meant.
                if (component is InterfacePart or Rectangle or TextLocalize)
                {
                    continue;
                }

                if (ComponentFields.Find(component.GetType(), name) is { } field)
                {
                    Fill(component, field, target, value, reader);
                    // The nearest field ends the search, even if the object lacks what it wants.
                    return;
                }

                known.AddRange(ComponentFields.Of(component.GetType()).Select(other => other.Name));
            }
        }

        reader.Report.Mistake(value, $"no component at or above \"{target.Path}\" has a field \"{name}\"." + Suggest.For(name, known));
    }

    private static void Fill(Component component, ComponentField field, SceneObject target, JToken value, SceneFileReader reader)
    {
        var itemType = SceneFileReader.ItemType(field.Type);
        var wanted = itemType ?? field.Type;
        // For a component type the first match on the object wins, derived types included.
        object? found = wanted == typeof(SceneObject) ? target
            : wanted == typeof(Rectangle) ? Rectangle.Of(target)
            : target.Components.FirstOrDefault(wanted.IsInstanceOfType);
        if (found is null)
        {
            reader.Report.Mistake(value, $"{component.GetType().Name}.{field.Name} wants a {wanted.Name}, which \"{target.Path}\" does not carry");
        }
        else if (itemType is null)
        {
            field.Write(component, found);
        }
        else if (field.Type.IsArray)
        {
            // Arrays can't grow, so a longer copy replaces the old one: with two items, the new
            // one lands at index 2. Null counts as empty.
            var before = field.Read(component) as Array ?? Array.CreateInstance(itemType, 0);
            var after = Array.CreateInstance(itemType, before.Length + 1);
            before.CopyTo(after, 0);
            after.SetValue(found, before.Length);
            field.Write(component, after);
        }
        else
        {
            // An existing list grows in place; for null one is created, which needs a type that
            // can be made without arguments.
            var list = field.Read(component) as IList ?? (IList)Activator.CreateInstance(field.Type)!;
            list.Add(found);
            field.Write(component, list);
        }
    }
}

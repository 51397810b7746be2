/*
 * Uses reflection to find the marked members of a component type, so that data can set them and a
 * component can be copied whatever its type. The list for a type is built on first use and then
 * kept in a cache that threads can share; lookups by name and copying both start from it. Copying
 * passes each value through a recursive replacement, which needs the map from old objects to new
 * ones filled beforehand.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Gatehouse.Engine.Scenes;

/// <summary>One member that data sets: read and written without regard to its kind.</summary>
internal sealed record ComponentField(string Name, Type Type, Func<object, object?> Read, Action<object, object?> Write);

/// <summary>The members of each component type that are marked with <see cref="FieldAttribute"/>.</summary>
internal static class ComponentFields
{
    /// <summary>
    /// With DeclaredOnly each level of the type yields its own members, private ones of base types
    /// included.
    /// </summary>
    private const BindingFlags OwnMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, ComponentField[]> Known = new();

    public static ComponentField[] Of(Type type) => Known.GetOrAdd(type, FindFields);

    /// <summary>Finds a member by its exact name, else without regard to case and a leading underscore.</summary>
    public static ComponentField? Find(Type type, string name)
    {
        var fields = Of(type);
        // An exact match anywhere wins over a loose one: with _speed and Speed both marked,
        // "Speed" finds the second.
        return Array.Find(fields, field => field.Name == name)
            ?? Array.Find(fields, field => field.Name.TrimStart('_').Equals(name.TrimStart('_'), StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>As <see cref="Find"/>, without what every component has.</summary>
    public static ComponentField? FindOwn(Type type, string name) =>
        Find(type, name) is { } field && field.Name != nameof(Component.Enabled) ? field : null;

    /// <summary>Takes over the values of another component, with objects inside the copied tree replaced by their copies.</summary>
    public static void Copy(Component from, Component to, IReadOnlyDictionary<object, object> copies)
    {
        // The members come from the source's type, so the target must be of that type or derived
        // from it.
        foreach (var field in Of(from.GetType()))
        {
            field.Write(to, Replace(field.Read(from), copies));
        }
    }

    private static object? Replace(object? value, IReadOnlyDictionary<object, object> copies)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case SceneObject or Component:
                // Whatever is missing from the map lies outside the copied tree and stays shared
                // with the source.
                return copies.GetValueOrDefault(value, value);
            case Array array:
                // A new array keeps later changes to one component's elements from showing in the
                // other; nested arrays and lists are rebuilt in turn.
                var copy = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                for (var i = 0; i < array.Length; i++)
                {
                    copy.SetValue(Replace(array.GetValue(i), copies), i);
                }

                return copy;
            // Only List<> itself is rebuilt; a class derived from it is passed on by reference
            // below.
            case IList list when list.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>):
                var items = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list)
                {
                    items.Add(Replace(item, copies));
                }

                return items;
            default:
                return value;
        }
    }

    private static ComponentField[] FindFields(Type type)
    {
        var found = new List<ComponentField>();
        // Goes from the derived type up to its bases, so loose name matches prefer the most
        // derived member.
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            foreach (var member in level.GetMembers(OwnMembers).Where(m => m.IsDefined(typeof(FieldAttribute), false)))
            {
                found.Add(member switch
                {
                    FieldInfo field => new ComponentField(field.Name, field.FieldType, field.GetValue, field.SetValue),
                    PropertyInfo property => new ComponentField(property.Name, property.PropertyType, property.GetValue, property.SetValue),
                    _ => throw new NotSupportedException($"{member} can't be set by data"),
                });
            }
        }

        return [.. found];
    }
}

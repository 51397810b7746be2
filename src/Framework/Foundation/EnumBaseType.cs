using System.Reflection;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.Foundation;

/// <summary>
/// A kind that designers name by text, and that games add to. Each subclass holds its members
/// in public static fields of their names; no two objects are the same member.
/// </summary>
public abstract class EnumBaseType(string name)
{
    private const BindingFlags Members = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy | BindingFlags.IgnoreCase;

    private static int _id;

    /// <summary>Differs in every run: never to be stored.</summary>
    public int Value { get; } = _id++;

    public string Name { get; } = name.ToUpperInvariant();

    /// <summary>The member of that name, in whatever case. Without one, <see cref="GetDefaultValue"/> and a line in the log.</summary>
    public static T Parse<T>(string name)
        where T : EnumBaseType
    {
        name = name.Trim();
        if (typeof(T).GetField(name, Members)?.GetValue(null) is T member)
        {
            return member;
        }

        Log.Error($"{name} is not defined for type {typeof(T).FullName}");
        return (T)((T)Activator.CreateInstance(typeof(T), "new")!).GetDefaultValue();
    }

    public static T[] Parse<T>(string[] names)
        where T : EnumBaseType => Array.ConvertAll(names, Parse<T>);

    /// <summary>Puts the members that came last first.</summary>
    public int CompareTo(EnumBaseType? other) => other is null ? -1 : other.Value - Value;

    public override string ToString() => Name;

    /// <summary>What a text means that names no member.</summary>
    public abstract EnumBaseType GetDefaultValue();
}

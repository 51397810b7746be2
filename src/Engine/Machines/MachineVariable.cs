using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines;

/// <summary>A value that the actions of one machine share, and that code may set by its name.</summary>
public abstract class MachineVariable(string name)
{
    /// <summary>The types of variables, by the names that data calls them.</summary>
    internal static readonly Dictionary<string, Type> Types = new(StringComparer.Ordinal)
    {
        ["int"] = typeof(int),
        ["float"] = typeof(float),
        ["bool"] = typeof(bool),
        ["string"] = typeof(string),
        ["vector2"] = typeof(Vector2),
        ["vector3"] = typeof(Vector3),
        ["object"] = typeof(SceneObject),
    };

    public string Name { get; } = name;
}

public sealed class MachineVariable<T>(string name) : MachineVariable(name)
{
    public T? Value { get; set; }
}

/// <summary>What a machine file says of a variable. A scene object starts as its path from the one that carries the machine.</summary>
public sealed record VariableDefinition(string Name, Type Type, object? Start)
{
    internal MachineVariable Create(SceneObject owner) => Type switch
    {
        _ when Type == typeof(int) => Create<int>(Start),
        _ when Type == typeof(float) => Create<float>(Start),
        _ when Type == typeof(bool) => Create<bool>(Start),
        _ when Type == typeof(Vector2) => Create<Vector2>(Start),
        _ when Type == typeof(Vector3) => Create<Vector3>(Start),
        _ when Type == typeof(SceneObject) => Create<SceneObject>(Start is string path ? owner.Find(path) : null),
        _ => Create<string>(Start ?? ""),
    };

    private MachineVariable<T> Create<T>(object? value) => new(Name) { Value = value is T start ? start : default };
}

using System.Reflection;

namespace Gatehouse.Engine.Scenes;

/// <summary>Knows every component by the name that data calls it.</summary>
public sealed class ComponentTypes
{
    private readonly Dictionary<string, Type> _types = new(StringComparer.Ordinal);

    /// <param name="assemblies">The libraries whose components scene files may name.</param>
    public ComponentTypes(params IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !_types.TryAdd(type.Name, type))
            {
                throw new InvalidOperationException($"{type} and {_types[type.Name]} share the name by which data calls them");
            }
        }
    }

    public IReadOnlyCollection<string> Names => _types.Keys;

    public Type? Find(string name) => _types.GetValueOrDefault(name);
}

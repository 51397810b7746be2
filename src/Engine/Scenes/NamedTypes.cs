/*
 * Gathers the types once, while constructing, and answers every later question from that
 * dictionary.
 */
using System.Reflection;

namespace Gatehouse.Engine.Scenes;

/// <summary>Knows the types of one kind by the names that data calls them.</summary>
public abstract class NamedTypes<TKind>
{
    private readonly Dictionary<string, Type> _types = new(StringComparer.Ordinal);

    protected NamedTypes(IEnumerable<Assembly> assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            // Abstract types and those without a public parameterless constructor are passed over
            // silently. The key is the name without its namespace, so equal names from two
            // namespaces stop the construction.
            if (type.IsSubclassOf(typeof(TKind)) && !type.IsAbstract
                && type.GetConstructor(Type.EmptyTypes) is not null && !_types.TryAdd(type.Name, type))
            {
                throw new InvalidOperationException($"{type} and {_types[type.Name]} share the name by which data calls them");
            }
        }
    }

    public IReadOnlyCollection<string> Names => _types.Keys;

    public Type? Find(string name) => _types.GetValueOrDefault(name);
}

using System.Reflection;

namespace Gatehouse.Engine.Scenes;

/// <summary>Knows every component by the name that data calls it.</summary>
/// <param name="assemblies">The libraries whose components scene files may name.</param>
public sealed class ComponentTypes(params IEnumerable<Assembly> assemblies) : NamedTypes<Component>(assemblies);

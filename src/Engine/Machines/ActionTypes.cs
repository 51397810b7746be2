using System.Reflection;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines;

/// <summary>Knows every action of the state machines by the name that data calls it.</summary>
/// <param name="assemblies">The libraries whose actions machine files may name.</param>
public sealed class ActionTypes(params IEnumerable<Assembly> assemblies) : NamedTypes<StateAction>(assemblies);

using System.Reflection;

namespace Gatehouse;

/// <summary>The libraries whose components and actions the game's data may name.</summary>
public static class Libraries
{
    public static IReadOnlyList<Assembly> All { get; } =
        [Assembly.Load("Gatehouse.Framework"), Assembly.Load("Gatehouse.Prison"), Assembly.Load("Gatehouse.Examples")];
}

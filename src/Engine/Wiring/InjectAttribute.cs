namespace Gatehouse.Engine.Wiring;

/// <summary>Marks a member that the container fills, or a method that it calls with services.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>The identifier under which the service is bound, when it has one.</summary>
    public string? Id { get; init; }

    /// <summary>A missing service leaves the member as it is.</summary>
    public bool Optional { get; init; }
}

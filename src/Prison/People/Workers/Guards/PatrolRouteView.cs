using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.People.Workers.Guards;

/// <summary>A way through the prison that guards walk: from child to child.</summary>
public sealed class PatrolRouteView : Component
{
    [Field]
    public int BasePriority { get; init; }

    public IReadOnlyList<PatrolRouteNodeView> Points => field ??= [.. Object.GetAllBelow<PatrolRouteNodeView>()];
}

/// <summary>A point of a route, where a guard may stop and look around.</summary>
public sealed class PatrolRouteNodeView : Component
{
    /// <summary>One of them is played; none means that nobody stops here.</summary>
    [Field]
    public string[] AnimationName { get; init; } = [];

    /// <summary>In seconds.</summary>
    [Field]
    public float AnimationDuration { get; init; }

    public Vector3 Position => Object.WorldPosition;

    /// <summary>Where whoever stops here looks, as on a bench; at a point that is not turned he stays as he came.</summary>
    public Quaternion? Rotation => Object.Rotation.IsIdentity ? null : Object.WorldRotation;
}

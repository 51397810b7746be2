using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Touch;

/// <summary>Makes an object notice the boxes that it walks into and out of.</summary>
public sealed class TouchBody : Component
{
    [Inject]
    public Colliders? Colliders { get; private set; }

    /// <summary>The boxes that the object is in.</summary>
    internal List<BoxCollider> Inside { get; } = [];

    protected override void OnActivate() => Colliders?.Add(this);

    protected override void OnDeactivate() => Colliders?.Remove(this);
}

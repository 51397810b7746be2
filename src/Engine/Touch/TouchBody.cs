using System.Numerics;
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

    /// <summary>Where the object was when it was last compared with boxes.</summary>
    internal Vector3 Place { get; set; }

    /// <summary>How far it can go from there before it may come into a box, or out of one.</summary>
    internal float Free { get; set; }

    internal (int X, int Z) Cell { get; set; }

    /// <summary>The boxes that reach into its cell. Without them it has to be compared anew.</summary>
    internal List<BoxCollider>? Near { get; set; }

    protected override void OnActivate() => Colliders?.Add(this);

    protected override void OnDeactivate() => Colliders?.Remove(this);
}

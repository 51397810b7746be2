/*
 * Presents a scene object as the body that the walk code moves: position and rotation pass
 * straight through to the object's world values, while the speeds come from the fields.
 */
using System.Numerics;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Libraries.Walk.Demo;

/// <summary>The body of somebody who walks about in the demo.</summary>
public sealed class WalkTestUnit : Component, INavigationUnit
{
    [Field]
    private readonly float movementSpeed = 1f;

    [Field]
    private readonly float rotationSpeed = 90f;

    private PathRequester? _pathRequester;

    public Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value;
    }

    public Quaternion Rotation
    {
        get => Object.WorldRotation;
        set => Object.WorldRotation = value;
    }

    public float Speed => movementSpeed;

    public float RotationSpeed => rotationSpeed;

    public bool IsMoving { get; set; }

    public SceneObject Transform => Object;

    /// <summary>
    /// Looked up on first use and kept; as long as the lookup finds nothing, the next read tries
    /// again.
    /// </summary>
    public PathRequester? PathRequester => _pathRequester ??= Object.Get<PathRequester>();

    public void Initialize() => Position = Vector3.Zero;
}

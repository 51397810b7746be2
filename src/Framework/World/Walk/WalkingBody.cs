using System.Numerics;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.Walk;

/// <summary>A body that walks where its object stands, with the animator and the path requester beside it. What it hangs below stands at the origin.</summary>
public abstract class WalkingBody : Component
{
    /// <summary>In the world.</summary>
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

    /// <summary>Metres per second. Read when a way is planned.</summary>
    public abstract float Speed { get; }

    /// <summary>Degrees per second.</summary>
    public abstract float RotationSpeed { get; }

    public bool IsMoving
    {
        get;
        set
        {
            field = value;
            Object.Get<Animator>()?.SetBool("isMoving", value);
        }
    }

    public PathRequester? PathRequester => field ??= Object.Get<PathRequester>();
}

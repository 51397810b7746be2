using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Slots;

/// <summary>Marks a slot: a place where one person can be.</summary>
public class SlotView : Component
{
    [Field]
    private readonly SlotType _type = SlotType.Use;

    /// <summary>What whoever reaches the slot does there.</summary>
    [Field]
    public string? AnimationName { get; set; }

    /// <summary>Whoever reaches the slot is put there, for instance into the upper bunk.</summary>
    [Field]
    public SceneObject? RemotePoint { get; set; }

    /// <summary>The slot that must be taken as well, such as the guard's beside the prisoner's.</summary>
    [Field]
    public SlotView? SlotDependency { get; set; }

    /// <summary>Where whoever uses the slot stands, sits or lies.</summary>
    public SceneObject Spot => RemotePoint ?? Object;

    public virtual SlotType Type => _type;

    public Vector3 Position => Object.WorldPosition;

    public Quaternion Rotation => Object.WorldRotation;
}

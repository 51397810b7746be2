using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.World.Slots;

/// <summary>Marks a slot: a place where one person can be.</summary>
public class SlotView : Component
{
    [Field]
    private readonly SlotType _type = SlotType.Use;

    [Field]
    private readonly SlotView? _slotDependency = null;

    /// <summary>Whoever reaches the slot plays <see cref="AnimationName"/>.</summary>
    [Field]
    public bool HasAnimationAssociated { get; set; }

    [Field]
    public string AnimationName { get; set; } = "defaultAnimation";

    /// <summary>Whoever reaches the slot is put on <see cref="RemotePoint"/>, for instance into the upper bunk.</summary>
    [Field]
    public bool IsRemote { get; set; }

    [Field]
    public SceneObject? RemotePoint { get; set; }

    [Field]
    public bool DependsOnAnotherSlot { get; set; }

    /// <summary>Where whoever uses the slot stands, sits or lies.</summary>
    public SceneObject Spot => (IsRemote ? RemotePoint.OrNone() : null) ?? Object;

    public virtual SlotType Type => _type;

    public Vector3 Position => Object.WorldPosition;

    public Quaternion Rotation => Object.WorldRotation;

    /// <summary>The slot that must be taken as well, such as the guard's beside the prisoner's.</summary>
    public SlotView? SlotDependency => DependsOnAnotherSlot ? _slotDependency.OrNone() : null;
}

using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World;

/// <summary>A line whose points are the objects below it: places to stand in their order, and last the entry.</summary>
public sealed class QueueView : Component
{
    /// <summary>What a line without points answers.</summary>
    public static readonly Vector3 InvalidQueuePosition = new(999f);

    public static readonly Quaternion InvalidQueueRotation = new(999f, 999f, 999f, 999f);

    public int Capacity => Math.Max(0, Object.Children.Count - 1);

    private SceneObject? Entry => Object.Children is [.., var last] ? last : null;

    /// <summary>Whoever comes after the last point shares it.</summary>
    public Vector3 GetQueueWorldPosition(int slotIndex) =>
        Capacity == 0 ? InvalidQueuePosition : Object.Children[Math.Clamp(slotIndex, 0, Capacity - 1)].WorldPosition;

    public Vector3 GetEntryWorldPoint() => Entry?.WorldPosition ?? InvalidQueuePosition;

    public Quaternion GetEntryWorldRotation() => Entry?.WorldRotation ?? InvalidQueueRotation;
}

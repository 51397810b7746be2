using System.Numerics;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Libraries.Queue;

/// <summary>A line whose points are the objects below it: places to stand in their order, and last the entry.</summary>
public sealed class QueueView : Component, IQueueView
{
    private SceneObject[]? _scanned;

    public int Capacity => Math.Max(0, Places.Length - 1);

    private SceneObject[] Places => _scanned ??= [.. Object.Children];

    /// <summary>Takes over the places below anew.</summary>
    public void Initialize() => _scanned = null;

    public void Dispose() => _scanned = null;

    /// <summary>Whoever comes after the last point shares it.</summary>
    public Vector3 GetQueueWorldPosition(int slotIndex) => PointAt(slotIndex)?.WorldPosition ?? QueueConstants.InvalidQueuePosition;

    public Quaternion GetQueueWorldRotation(int slotIndex) => PointAt(slotIndex)?.WorldRotation ?? QueueConstants.InvalidQueueRotation;

    public Vector3 GetEntryWorldPoint() => Places.LastOrDefault()?.WorldPosition ?? QueueConstants.InvalidQueuePosition;

    public Quaternion GetEntryWorldRotation() => Places.LastOrDefault()?.WorldRotation ?? QueueConstants.InvalidQueueRotation;

    private SceneObject? PointAt(int index) => Capacity == 0 ? null : Places[Math.Clamp(index, 0, Capacity - 1)];
}

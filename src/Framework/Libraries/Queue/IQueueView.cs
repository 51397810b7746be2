/*
 * Answers where each place in a line and its entry lie in the world; QueueController takes its
 * positions from here.
 */
using System.Numerics;

namespace Gatehouse.Framework.Libraries.Queue;

/// <summary>Where a line stands.</summary>
public interface IQueueView : IDisposable
{
    int Capacity { get; }

    void Initialize();

    Vector3 GetQueueWorldPosition(int slotIndex);

    Quaternion GetQueueWorldRotation(int slotIndex);

    Vector3 GetEntryWorldPoint();

    Quaternion GetEntryWorldRotation();
}

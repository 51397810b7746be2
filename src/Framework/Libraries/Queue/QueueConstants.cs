/*
 * Holds the marker values that queue lookups return instead of null or an exception when there is
 * no real answer.
 */
using System.Numerics;

namespace Gatehouse.Framework.Libraries.Queue;

public static class QueueConstants
{
    public const float NoTime = -1f;

    /// <summary>What a line without points answers.</summary>
    public static readonly Vector3 InvalidQueuePosition = new(999f);

    public static readonly Quaternion InvalidQueueRotation = new(999f, 999f, 999f, 999f);
}

namespace Gatehouse.Framework.Libraries.Queue;

/// <summary>Who stands in a line, the first one first, and for how long.</summary>
public sealed class QueueModel(int capacity)
{
    public QueueModel(int capacity, float timeOutDuration)
        : this(capacity)
    {
        (HasTimeOut, TimeOutDuration) = (true, timeOutDuration);
    }

    public int Capacity => capacity;

    public List<IQueueEventsListener> Queue { get; } = new(capacity);

    public Dictionary<IQueueEventsListener, float> TimeOnQueue { get; } = [];

    public bool IsOpen { get; set; }

    public bool HasTimeOut { get; }

    /// <summary>Seconds that anybody is ready to wait.</summary>
    public float TimeOutDuration { get; }
}

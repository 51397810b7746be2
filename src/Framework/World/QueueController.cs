using System.Numerics;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.World;

/// <summary>A line in front of a place: keeps its order and tells everybody where to stand.</summary>
/// <param name="view">Where the line stands, and how long it can get.</param>
/// <param name="timeOutDuration">Seconds that anybody is ready to wait; by default for ever.</param>
public sealed class QueueController(QueueView view, float? timeOutDuration = null)
{
    /// <summary>The time of one who is not in the line.</summary>
    public const float NoTime = -1f;

    private readonly List<Waiting> _queue = new(view.Capacity);

    public int QueueCount => _queue.Count;

    public int Capacity { get; } = view.Capacity;

    public bool IsOpen { get; private set; }

    public bool IsFull => QueueCount >= Capacity;

    public void Open() => IsOpen = true;

    /// <summary>Sends everybody away, the last one first.</summary>
    public void Close()
    {
        IsOpen = false;
        while (ElementAt(QueueCount - 1) is { } last)
        {
            last.OnCloseQueue();
            Remove(last);
        }
    }

    /// <summary>Lets somebody join at the end. Answers whether there was room.</summary>
    public bool Enqueue(IQueueEventsListener element)
    {
        var refusal = !IsOpen ? "Queue is closed, it must be openned first."
            : IsFull ? "Queue is full."
            : IsEnqueued(element) ? "Element is already inside that queue."
            : null;
        if (refusal is not null)
        {
            Log.Error($"Unable to enqueue new element in queue. {refusal}");
            return false;
        }

        _queue.Add(new Waiting(element));
        element.OnAssignQueuePosition(GetPosition(QueueCount - 1));
        return true;
    }

    /// <summary>Takes the first one out. The others stay where they are until <see cref="AdvanceQueue"/> is called.</summary>
    public IQueueEventsListener? Dequeue()
    {
        if (!IsOpen)
        {
            Log.Error("Unable to dequeue new element in queue. Queue is closed, it must be openned first.");
            return null;
        }

        if (ElementAt(0) is not { } first)
        {
            Log.Error("No queue element to dequeue. Queue is empty.");
            return null;
        }

        Remove(first);
        first.OnFinishQueue();
        return first;
    }

    /// <summary>Lets everybody move up.</summary>
    public void AdvanceQueue()
    {
        for (var i = 0; i < QueueCount; i++)
        {
            _queue[i].Element.OnAssignQueuePosition(GetPosition(i));
        }
    }

    /// <summary>Lets somebody leave. Nobody is told, nobody moves up.</summary>
    public void Remove(IQueueEventsListener element)
    {
        if (Find(element) is { } waiting)
        {
            _queue.Remove(waiting);
        }
    }

    /// <summary>Counts how long everybody waits, and tells once who has waited too long.</summary>
    public void Tick(float deltaTime)
    {
        if (timeOutDuration is null)
        {
            return;
        }

        // Whoever is told may leave.
        foreach (var waiting in _queue.ToArray())
        {
            if (!_queue.Contains(waiting))
            {
                continue;
            }

            waiting.Seconds += deltaTime;
            if (waiting.Seconds >= timeOutDuration && !waiting.HasTimedOut)
            {
                waiting.HasTimedOut = true;
                waiting.Element.OnQueueWaitTimeOut();
            }
        }
    }

    public bool IsEnqueued(IQueueEventsListener element) => Find(element) is not null;

    public IQueueEventsListener? ElementAt(int index) => index >= 0 && index < QueueCount ? _queue[index].Element : null;

    /// <summary>Seconds that somebody has waited, or <see cref="NoTime"/> for one who is not in the line.</summary>
    public float GetTimeWaitingInQueue(IQueueEventsListener element) => Find(element)?.Seconds ?? NoTime;

    public Vector3 GetPosition(int index) => view.GetQueueWorldPosition(index);

    public Vector3 GetEntryPosition() => view.GetEntryWorldPoint();

    public Quaternion GetEntryRotation() => view.GetEntryWorldRotation();

    private Waiting? Find(IQueueEventsListener element) => _queue.Find(waiting => waiting.Element == element);

    private sealed class Waiting(IQueueEventsListener element)
    {
        public IQueueEventsListener Element => element;

        public float Seconds { get; set; }

        public bool HasTimedOut { get; set; }
    }
}

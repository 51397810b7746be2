using System.Numerics;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.Libraries.Queue;

/// <summary>A line in front of a place: keeps its order and tells everybody where to stand.</summary>
public sealed class QueueController(QueueModel model, IQueueView view) : IDisposable
{
    private readonly HashSet<IQueueEventsListener> _elementsTimedOut = new(model.Capacity);

    public int QueueCount => model.Queue.Count;

    public int Capacity => model.Capacity;

    public bool IsOpen => model.IsOpen;

    public bool IsFull => QueueCount >= Capacity;

    public void Initialize() => view.Initialize();

    public void Dispose()
    {
        view.Dispose();
        _elementsTimedOut.Clear();
        model.TimeOnQueue.Clear();
        model.Queue.Clear();
    }

    public void Open() => model.IsOpen = true;

    /// <summary>Sends everybody away, the last one first.</summary>
    public void Close()
    {
        model.IsOpen = false;
        while (QueueCount > 0)
        {
            var last = model.Queue[^1];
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

        model.Queue.Add(element);
        model.TimeOnQueue[element] = 0f;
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
            model.Queue[i].OnAssignQueuePosition(GetPosition(i));
        }
    }

    /// <summary>Lets somebody leave. Nobody is told, nobody moves up.</summary>
    public void Remove(IQueueEventsListener element)
    {
        model.Queue.Remove(element);
        model.TimeOnQueue.Remove(element);
        _elementsTimedOut.Remove(element);
    }

    /// <summary>Counts how long everybody waits, and tells once who has waited too long.</summary>
    public void Tick(float deltaTime)
    {
        if (!model.HasTimeOut)
        {
            return;
        }

        // Whoever is told may leave.
        foreach (var element in model.Queue.ToArray())
        {
            if (!IsEnqueued(element))
            {
                continue;
            }

            model.TimeOnQueue[element] += deltaTime;
            if (model.TimeOnQueue[element] >= model.TimeOutDuration && _elementsTimedOut.Add(element))
            {
                element.OnQueueWaitTimeOut();
            }
        }
    }

    public bool IsEnqueued(IQueueEventsListener element) => model.Queue.Contains(element);

    public IQueueEventsListener? ElementAt(int index) => index >= 0 && index < QueueCount ? model.Queue[index] : null;

    /// <summary>Seconds that somebody has waited, or <see cref="QueueConstants.NoTime"/> for one who is not in the line.</summary>
    public float GetTimeWaitingInQueue(IQueueEventsListener element) =>
        model.TimeOnQueue.GetValueOrDefault(element, QueueConstants.NoTime);

    public Vector3 GetPosition(int index) => view.GetQueueWorldPosition(index);

    public Vector3 GetEntryPosition() => view.GetEntryWorldPoint();

    public Quaternion GetEntryRotation() => view.GetEntryWorldRotation();
}

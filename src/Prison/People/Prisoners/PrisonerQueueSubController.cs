using System.Numerics;
using Gatehouse.Framework.World;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>Lets a prisoner stand in line, and tells his machine how he gets on.</summary>
public sealed class PrisonerQueueSubController(PrisonerController prisoner) : IQueueEventsListener
{
    /// <summary>After that long the next one follows his neighbour.</summary>
    private const float SecondsToFollow = 0.08f;

    /// <summary>Spreads numbers that follow each other.</summary>
    private const float GoldenRatio = 0.618f;

    private Vector3? _place;
    private float _pause;
    private bool _isLate;

    /// <summary>The line that he stands in.</summary>
    public QueueController? Queue { get; private set; }

    public void Enqueue(QueueController queue)
    {
        if (queue == Queue)
        {
            return;
        }

        Dispose();
        Queue = queue;
        if (!queue.IsOpen || queue.IsFull || !queue.Enqueue(this))
        {
            OnCloseQueue();
        }
    }

    public void OnAssignQueuePosition(Vector3 worldPoint)
    {
        if (worldPoint != _place)
        {
            // Nobody in a line steps forward before his neighbour has left him room, and no two lines move alike.
            _pause = _place is null ? 0f : _isLate ? _pause : SecondsToFollow * (CountBefore() + (prisoner.Id * GoldenRatio % 1f));
            (_isLate, _place) = (true, worldPoint);
        }

        prisoner.SendEvent("QUEUE_POSITION_UPDATED");
    }

    public void Tick(float deltaTime)
    {
        if (_isLate && (_pause -= deltaTime) <= 0f)
        {
            _isLate = false;
            prisoner.Navigation.MoveTo(_place!.Value);
        }
    }

    public void OnFinishQueue()
    {
        Queue?.AdvanceQueue();
        Leave("QUEUE_FINISHED");
    }

    public void OnCloseQueue() => Leave("QUEUE_CANCELED");

    public void OnQueueWaitTimeOut() => Leave("QUEUE_WAIT_TIME_OUT");

    /// <summary>Leaves without a word. Those behind him move up.</summary>
    public void Dispose()
    {
        Queue?.Remove(this);
        Queue?.AdvanceQueue();
        Forget();
    }

    private int CountBefore()
    {
        var count = 0;
        while (Queue?.ElementAt(count) is { } other && other != this)
        {
            count++;
        }

        return count;
    }

    private void Leave(string reason)
    {
        if (Queue is not null)
        {
            Forget();
            prisoner.SendEvent(reason);
        }
    }

    private void Forget() => (Queue, _place, _isLate) = (null, null, false);
}

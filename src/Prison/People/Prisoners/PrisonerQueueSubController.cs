using System.Numerics;
using Gatehouse.Framework.Libraries;

namespace Gatehouse.Prison.People.Prisoners;

/// <summary>Lets a prisoner stand in line, and tells his machine how he gets on.</summary>
public sealed class PrisonerQueueSubController(PrisonerController prisoner) : IQueueEventsListener
{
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
        prisoner.Navigation.MoveTo(worldPoint);
        prisoner.SendEvent("QUEUE_POSITION_UPDATED");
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
        Queue = null;
    }

    private void Leave(string reason)
    {
        if (Queue is not null)
        {
            Queue = null;
            prisoner.SendEvent(reason);
        }
    }
}

using Gatehouse.Framework.Libraries;

namespace Gatehouse.Prison.World.Zones;

/// <summary>The line in front of a zone, where it has one.</summary>
public sealed class ZoneQueueSubController(ZoneController zone)
{
    public QueueController? QueueController { get; private set; }

    public void BindView(QueueView? view)
    {
        if (view is not null)
        {
            QueueController = new QueueController(view);
            QueueController.Open();
        }
    }

    /// <summary>Lets the first one in when there is room.</summary>
    public void TryToDequeue()
    {
        if (QueueController is { IsOpen: true, QueueCount: > 0 } && zone.ShouldDequeue)
        {
            QueueController.Dequeue();
        }
    }
}

using System.Numerics;

namespace Gatehouse.Framework.World;

/// <summary>Somebody who stands in a line.</summary>
public interface IQueueEventsListener
{
    /// <summary>Walk to this point.</summary>
    void OnAssignQueuePosition(Vector3 worldPoint);

    /// <summary>You were first, and it is your turn.</summary>
    void OnFinishQueue();

    /// <summary>The line closes: leave.</summary>
    void OnCloseQueue();

    /// <summary>You have waited too long.</summary>
    void OnQueueWaitTimeOut();
}

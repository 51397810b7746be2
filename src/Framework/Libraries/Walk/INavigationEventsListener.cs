using System.Numerics;

namespace Gatehouse.Framework.Libraries.Walk;

/// <summary>Hears how a walk goes. It may start the next one from inside these calls.</summary>
public interface INavigationEventsListener
{
    void OnNavigationCompleted();

    /// <summary>A new part of the way begins, the first one included.</summary>
    void OnNavigationSegmentCompleted(Vector3 directionNextPoint);

    void OnNavigationError(string errorMessage);
}

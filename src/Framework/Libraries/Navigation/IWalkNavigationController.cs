using System.Numerics;
using Gatehouse.Framework.Libraries.Walk;

namespace Gatehouse.Framework.Libraries.Navigation;

/// <summary>Lets a character walk.</summary>
public interface IWalkNavigationController : IDisposable
{
    void Initialize(INavigationUnit unit, UnitWalkSystem walkSystem);

    /// <summary>Who hears of the walks beside the body itself.</summary>
    void SetAdditionalListener(INavigationEventsListener? listener);

    void MoveTo(Vector3 worldPoint);

    void MoveThrough(IReadOnlyList<Vector3> path);

    /// <summary>Puts the body there. A walk counts as completed.</summary>
    void Teleport(Vector3 worldPoint);

    /// <summary>Puts the body there and turns it. A walk ends without a word.</summary>
    void Teleport(Vector3 worldPoint, Quaternion rotation);

    void StopMoving();
}

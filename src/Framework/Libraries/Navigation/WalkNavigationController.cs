/*
 * Drives one unit through a UnitWalkController and reports how its walks end. Initialize has to
 * come first; before it, requests to move, turn or teleport do nothing. Each move or turn passes
 * through StartMoving, which ends the walk in progress without telling anyone and then marks the
 * unit as moving. The walk controller is given this object as its listener, and the callbacks stop
 * the unit before they pass the news to the state machine or the additional listener.
 */
using System.Numerics;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Libraries.Machines;
using Gatehouse.Framework.Libraries.Walk;

namespace Gatehouse.Framework.Libraries.Navigation;

/// <summary>Lets the body that carries it walk, and turns it into each leg of its way.</summary>
public class WalkNavigationController : Component, IWalkNavigationController, INavigationEventsListener
{
    private const string NavigationCompletedEvent = "NAVIGATION_COMPLETED";

    [Field]
    private readonly bool _useCurves = false;

    /// <summary>Off, the body faces each leg at once.</summary>
    [Field]
    private readonly bool _faceSegmentSmoothed = true;

    private INavigationUnit? _unit;
    private UnitWalkController? _walkController;
    private INavigationEventsListener? _externalListener;
    private IFsm? _fsm;
    private bool _isLookingAround;

    public virtual void Initialize(INavigationUnit unit, UnitWalkSystem walkSystem)
    {
        _unit = unit;
        // Built on the first call and kept; later calls only initialize it again with the walk
        // system they bring.
        _walkController ??= new UnitWalkController(unit.PathRequester, unit, this, _useCurves);
        _walkController.Initialize(walkSystem);
    }

    public virtual void Dispose()
    {
        StopMoving();
        _walkController?.Dispose();
        GC.SuppressFinalize(this);
    }

    public void SetAdditionalListener(INavigationEventsListener? listener) => _externalListener = listener;

    /// <summary>Which machine hears when a walk is completed.</summary>
    public void SetFsmForEvents(IFsm? fsm) => _fsm = fsm;

    public void MoveTo(Vector3 worldPoint)
    {
        if (StartMoving())
        {
            _walkController!.MoveWithPathfinding(_unit!.Position, worldPoint);
        }
    }

    /// <summary>Goes straight there, whatever stands in the way.</summary>
    public void MoveDirectlyTo(Vector3 worldPoint)
    {
        if (_unit is not null)
        {
            MoveThrough([_unit.Position, worldPoint]);
        }
    }

    public void MoveThrough(IReadOnlyList<Vector3> path)
    {
        if (StartMoving())
        {
            _walkController!.MoveWithPath(path);
        }
    }

    public void Teleport(Vector3 worldPoint)
    {
        if (_unit is null)
        {
            return;
        }

        _unit.Position = worldPoint;
        // Only a unit on the move has a walk to complete; one that stands still is moved without
        // an event.
        if (_unit.IsMoving)
        {
            OnNavigationCompleted();
        }
    }

    public void Teleport(Vector3 worldPoint, Quaternion rotation)
    {
        if (_unit is null)
        {
            return;
        }

        (_unit.Position, _unit.Rotation) = (worldPoint, rotation);
        StopMoving();
    }

    /// <summary>Turns on the spot, which counts as a walk.</summary>
    public void LookAt(Quaternion rotation)
    {
        if (StartMoving())
        {
            // Set after StartMoving, because the StopMoving within it clears the flag.
            _isLookingAround = true;
            _walkController!.Turn(rotation, FinishLooking);
        }
    }

    public void StopMoving()
    {
        // Cleared before the walk is stopped, so a FinishLooking that still arrives reports
        // nothing.
        _isLookingAround = false;
        if (_unit is not null)
        {
            _unit.IsMoving = false;
            _walkController!.ForceStopWalk();
        }
    }

    public void OnNavigationCompleted()
    {
        // Stops first, so that a new walk begun by the machine or the listener in answer to the
        // event isn't cut off here.
        StopMoving();
        _fsm?.SendEvent(NavigationCompletedEvent);
        _externalListener?.OnNavigationCompleted();
    }

    public void OnNavigationSegmentCompleted(Vector3 directionNextPoint)
    {
        if (_unit is null || !_unit.Transform.Exists())
        {
            return;
        }

        // Drops the height so that the body turns without tilting: (3, 2, 4) becomes (3, 0, 4),
        // and the listener gets this flat direction too.
        var flat = directionNextPoint with { Y = 0 };
        _walkController!.Face(flat, _faceSegmentSmoothed);
        _externalListener?.OnNavigationSegmentCompleted(flat);
    }

    public void OnNavigationError(string errorMessage)
    {
        StopMoving();
        Log.Error($"Unit {_unit?.Transform.Path} failed to navigate. Error: {errorMessage}");
        _externalListener?.OnNavigationError(errorMessage);
    }

    protected override void OnDestroy() => Dispose();

    /// <summary>
    /// True only when Initialize has run and the controller can walk, which is why callers may use
    /// both fields without a null check. On false, the former walk has ended all the same.
    /// </summary>
    private bool StartMoving()
    {
        StopMoving();
        if (_walkController is not { CanWalk: true })
        {
            return false;
        }

        _unit!.IsMoving = true;
        return true;
    }

    private void FinishLooking()
    {
        if (_isLookingAround)
        {
            OnNavigationCompleted();
        }
    }
}

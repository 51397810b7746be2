using System.Numerics;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Lets the body that carries it walk, and turns it into each leg of its way.</summary>
public sealed class WalkNavigationController : Component
{
    [Field]
    private readonly bool _useCurves = false;

    /// <summary>Off, the body faces each leg at once.</summary>
    [Field]
    private readonly bool _faceSegmentSmoothed = true;

    private WalkingBody? _unit;
    private UnitWalkController? _walkController;
    private bool _isLookingAround;

    /// <summary>The body stands. Whoever hears this, or one of the others, may start the next walk at once.</summary>
    public event Action? NavigationCompleted;

    /// <summary>A new leg begins in this level direction, the first one included.</summary>
    public event Action<Vector3>? NavigationSegmentCompleted;

    public event Action<string>? NavigationError;

    /// <summary>Makes the body ready to walk, also after <see cref="Dispose"/>.</summary>
    public void Initialize(WalkingBody unit, UnitWalkSystem walkSystem)
    {
        _unit = unit;
        if (_walkController is null)
        {
            _walkController = new UnitWalkController(unit, _useCurves);
            _walkController.NavigationCompleted += OnNavigationCompleted;
            _walkController.NavigationSegmentCompleted += OnNavigationSegmentCompleted;
            _walkController.NavigationError += OnNavigationError;
        }

        _walkController.Initialize(walkSystem);
    }

    /// <summary>Ends the walk without a word and lets go of everybody who listens: the body may get another owner.</summary>
    public void Dispose()
    {
        StopMoving();
        _walkController?.Dispose();
        (NavigationCompleted, NavigationSegmentCompleted, NavigationError) = (null, null, null);
    }

    /// <summary>Whether the body is nearer to the place than that, or will be on the rest of its way.</summary>
    public bool Passes(Vector3 place, float distance) => _walkController?.Passes(place, distance) ?? false;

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

    /// <summary>Puts the body there. A walk counts as completed.</summary>
    public void Teleport(Vector3 worldPoint)
    {
        if (_unit is null)
        {
            return;
        }

        _unit.Position = worldPoint;
        if (_unit.IsMoving)
        {
            OnNavigationCompleted();
        }
    }

    /// <summary>Puts the body there and turns it. A walk ends without a word.</summary>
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
            _isLookingAround = true;
            _walkController!.Turn(rotation, FinishLooking);
        }
    }

    public void StopMoving()
    {
        _isLookingAround = false;
        if (_unit is not null)
        {
            _unit.IsMoving = false;
            _walkController!.ForceStopWalk();
        }
    }

    protected override void OnDestroy() => Dispose();

    private void OnNavigationCompleted()
    {
        StopMoving();
        NavigationCompleted?.Invoke();
    }

    private void OnNavigationSegmentCompleted(Vector3 directionNextPoint)
    {
        if (!_unit.Exists())
        {
            return;
        }

        var flat = directionNextPoint with { Y = 0 };
        _walkController!.Face(flat, _faceSegmentSmoothed);
        NavigationSegmentCompleted?.Invoke(flat);
    }

    private void OnNavigationError(string errorMessage)
    {
        StopMoving();
        Log.Error($"Unit {_unit?.Object.Path} failed to navigate. Error: {errorMessage}");
        NavigationError?.Invoke(errorMessage);
    }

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

using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Leads one unit along its way.</summary>
public sealed class UnitWalkController(WalkingBody unit, bool useCurves)
{
    /// <summary>How far from a corner its curve begins and ends.</summary>
    private const float CurveDistance = 1.4f;

    /// <summary>A way that turns by less than these degrees at a corner gets no curve.</summary>
    private const float MinAngleForCurve = 5f;

    private readonly UnitWalkModel _model = new();
    private readonly PathRequester? _pathRequester = unit.PathRequester;
    private UnitWalkSystem? _walkSystem;
    private Vector3? _target;
    private Vector3 _lastPointInPath;
    private Vector3 _lastDirectionInPath;
    private string _pointFromName = "";
    private string _pointToName = "";

    /// <summary>Whoever hears this, or one of the others, may start the next walk at once.</summary>
    public event Action? NavigationCompleted;

    /// <summary>A new part of the way begins in this direction, the first one included.</summary>
    public event Action<Vector3>? NavigationSegmentCompleted;

    public event Action<string>? NavigationError;

    public int JobHandle { get; private set; } = UnitWalkSystem.NoJobHandle;

    public bool IsInitialized { get; private set; }

    public SceneObject VisualUnit => unit.Object;

    /// <summary>The unit is in use and has a place in the system.</summary>
    public bool CanWalk => IsInitialized && JobHandle != UnitWalkSystem.NoJobHandle;

    /// <summary>Makes the unit ready to walk. It keeps its place in the system however often this is called.</summary>
    public void Initialize(UnitWalkSystem walkSystem)
    {
        if (_walkSystem != walkSystem)
        {
            _walkSystem = walkSystem;
            JobHandle = walkSystem.AddNewUnit(this);
        }

        ForceStopWalk();
        if (!IsInitialized && _pathRequester is not null)
        {
            _pathRequester.Answered += OnPathCalculationCompleted;
        }

        IsInitialized = true;
    }

    /// <summary>Walks the shortest way. Between two places with names it is looked for only once.</summary>
    public void MoveWithPathfinding(Vector3 fromPoint, Vector3 targetPoint, string from = "", string to = "")
    {
        ForceStopWalk();
        (_target, _pointFromName, _pointToName) = (targetPoint, from, to);
        if (!CanWalk)
        {
            return;
        }

        if (from.Length > 0 && _walkSystem!.Cache.GetFromCache(from, to) is { } known)
        {
            WalkAgain(known);
            return;
        }

        _pathRequester?.Ask(fromPoint, targetPoint);
    }

    /// <summary>Looks for the rest of the way once more: something may stand in it by now.</summary>
    public void FindWayAgain()
    {
        if (_model.Count > 0 && _target is { } target)
        {
            MoveWithPathfinding(unit.Position, target);
        }
    }

    /// <summary>Walks from point to point, beginning at the first one.</summary>
    public void MoveWithPath(IReadOnlyList<Vector3> pathPoints)
    {
        ForceStopWalk();
        (_target, _pointFromName, _pointToName) = (null, "", "");
        if (CanWalk)
        {
            ResolvePath(pathPoints);
            StartWalk();
        }
    }

    /// <summary>Stops where the unit is, also when it still waits for its way. Nobody is told.</summary>
    public void ForceStopWalk()
    {
        _pathRequester?.Cancel();
        _model.Clear();
        _walkSystem?.SetSegment(JobHandle, default);
    }

    /// <summary>Puts the unit at the end of its way.</summary>
    public void FinishInstantly(bool fireEvents)
    {
        unit.Position = _lastPointInPath;
        ForceStopWalk();
        NavigationSegmentCompleted?.Invoke(_lastDirectionInPath);
        if (fireEvents)
        {
            NavigationCompleted?.Invoke();
        }
    }

    /// <summary>Turns the body at its own pace, and calls when that is done.</summary>
    public void Turn(Quaternion rotation, Action? then = null)
    {
        // Who else turns or moves the body has to stop.
        Tween.KillAll(VisualUnit);
        if (CanWalk)
        {
            _walkSystem!.Turn(JobHandle, rotation, Angles.Between(unit.Rotation, rotation) / unit.RotationSpeed, then);
        }
    }

    /// <summary>Turns the body into a level direction, at its own pace or at once.</summary>
    public void Face(Vector3 direction, bool smoothed)
    {
        if (direction == Vector3.Zero)
        {
            return;
        }

        if (smoothed)
        {
            Turn(Angles.Look(direction));
        }
        else
        {
            Tween.KillAll(VisualUnit);
            unit.Rotation = Angles.Look(direction);
        }
    }

    /// <summary>Whether the unit is nearer to the place than that, or will be on the rest of its way.</summary>
    public bool Passes(Vector3 place, float distance)
    {
        var from = unit.Position;
        var passes = Vector3.Distance(from, place) < distance;
        for (var i = 0; i < _model.Count && !passes; i++)
        {
            var to = _model[i].End;
            var leg = to - from;
            var nearest = from + (leg * Math.Clamp(Vector3.Dot(place - from, leg) / leg.LengthSquared(), 0f, 1f));
            passes = Vector3.Distance(nearest, place) < distance;
            from = to;
        }

        return passes;
    }

    public void Dispose()
    {
        ForceStopWalk();
        if (IsInitialized && _pathRequester is not null)
        {
            _pathRequester.Answered -= OnPathCalculationCompleted;
        }

        IsInitialized = false;
    }

    internal void OnSegmentCompleted()
    {
        _model.Advance();
        var next = _model.Current;
        _walkSystem!.SetSegment(JobHandle, next);
        if (next.InUse)
        {
            NavigationSegmentCompleted?.Invoke(next.Direction);
        }
        else
        {
            NavigationCompleted?.Invoke();
        }
    }

    private void OnPathCalculationCompleted(PathResult path)
    {
        if (path.Error is { } error)
        {
            Log.Error($"Failed to calculate pathfinding. \n Error: {error}");
            NavigationError?.Invoke(error);
            return;
        }

        ResolvePath(path.Points);
        StartWalk();
    }

    private void ResolvePath(IReadOnlyList<Vector3> points)
    {
        var startTime = _walkSystem!.CurrentTime;
        if (points.Count < 2)
        {
            // A way to nowhere ends at once.
            _model.Add(new UnitWalkSegment(startTime - 1, unit.Position, unit.Position, 1f));
            return;
        }

        var start = unit.Position = points[0];
        for (var i = 1; i < points.Count; i++)
        {
            var corner = points[i];
            if (useCurves && i + 1 < points.Count && Angles.Between(corner - start, points[i + 1] - corner) > MinAngleForCurve)
            {
                var turnOut = corner - (Vector3.Normalize(corner - start) * CurveDistance);
                var turnIn = corner + (Vector3.Normalize(points[i + 1] - corner) * CurveDistance);
                startTime = AddSegment(new UnitWalkSegment(startTime, start, turnOut, unit.Speed));
                startTime = AddSegment(new UnitWalkSegment(startTime, turnOut, turnIn, unit.Speed, corner));
                start = turnIn;
            }
            else
            {
                startTime = AddSegment(new UnitWalkSegment(startTime, start, corner, unit.Speed));
                start = corner;
            }
        }

        if (_model.HasLostSegments)
        {
            Log.Error("CharacterGameplayModel: Overwriting segments");
        }

        if (_pointFromName.Length > 0)
        {
            _walkSystem.Cache.AddToCache(_pointFromName, _pointToName, _model);
        }
    }

    private void WalkAgain(UnitWalkSegment[] known)
    {
        var startTime = _walkSystem!.CurrentTime;
        foreach (var segment in known)
        {
            startTime = AddSegment(segment.At(startTime, unit.Speed));
        }

        StartWalk();
    }

    private double AddSegment(in UnitWalkSegment segment)
    {
        _model.Add(segment);
        return segment.EndTime;
    }

    private void StartWalk()
    {
        var last = _model[_model.Count - 1];
        (_lastPointInPath, _lastDirectionInPath) = (last.End, last.Direction);
        _walkSystem!.SetSegment(JobHandle, _model.Current);
        NavigationSegmentCompleted?.Invoke(_model.Current.Direction);
    }
}

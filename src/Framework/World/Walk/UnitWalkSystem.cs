using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.World.Walk;

/// <summary>Moves everybody who walks, in one pass over flat arrays. The owner calls <see cref="Tick"/> in each frame that the world runs in.</summary>
/// <remarks>One thread is enough: waking a second one takes longer than moving 2,500 bodies.</remarks>
public sealed class UnitWalkSystem
{
    public const int MaxSimultaneousPeople = 2500;
    public const int NoJobHandle = -1;

    private readonly Bodies _bodies = new(MaxSimultaneousPeople);
    private readonly BodyTurns _turns;
    private readonly UnitWalkSegment[] _segments = new UnitWalkSegment[MaxSimultaneousPeople];
    private readonly UnitWalkController?[] _units = new UnitWalkController?[MaxSimultaneousPeople];
    private readonly List<int> _ended = new(MaxSimultaneousPeople);

    public UnitWalkSystem(UnitWalkCache cache)
    {
        Cache = cache;
        _turns = new BodyTurns(_bodies);
    }

    public UnitWalkCache Cache { get; }

    public bool CanCreateMoreUnits => _bodies.Count < MaxSimultaneousPeople;

    /// <summary>The walk clock, in seconds. It stands still while nobody ticks the system.</summary>
    public double CurrentTime { get; private set; }

    /// <summary>Sets the walk clock.</summary>
    public void Initialize(double startTime) => CurrentTime = startTime;

    /// <summary>Gives a unit its place for good, or <see cref="NoJobHandle"/> when all are taken: such a unit stands still.</summary>
    public int AddNewUnit(UnitWalkController unit)
    {
        if (!CanCreateMoreUnits && unit.VisualUnit.Bodies != _bodies)
        {
            Log.Error("MAX SIMULTANEOUS PEOPLE achieved. It's impossible to create more");
            return NoJobHandle;
        }

        if (unit.VisualUnit.Parent is { } parent && parent.World != Matrix4x4.Identity)
        {
            Log.Error($"{unit.VisualUnit.Path} will walk beside its way: {parent.Name} does not stand at the origin");
        }

        var handle = _bodies.Add(unit.VisualUnit);
        _units[handle] = unit;
        return handle;
    }

    /// <summary>Lets the unit walk a segment from now on. One that is not in use stops it.</summary>
    public void SetSegment(int handle, in UnitWalkSegment segment)
    {
        if (handle == NoJobHandle)
        {
            return;
        }

        _segments[handle] = segment;
        if (HasEnded(segment))
        {
            _ended.Add(handle);
        }
    }

    /// <summary>Turns a body at an even pace, unless somebody else turns it meanwhile.</summary>
    public void Turn(int handle, Quaternion rotation, float seconds, Action? then = null) =>
        _turns.Start(handle, rotation, seconds, then);

    /// <summary>Tells whose segment has ended, then moves everybody on.</summary>
    public void Tick(float deltaTime)
    {
        ProcessEvents();
        CurrentTime += deltaTime;
        MoveBodies();
        _turns.Advance(deltaTime);
    }

    /// <summary>Leads everybody who is under way around what was built since he set out, and forgets the ways between named places.</summary>
    public void FindWaysAgain()
    {
        Cache.Clear();
        foreach (var unit in _units.AsSpan(0, _bodies.Count))
        {
            unit!.FindWayAgain();
        }
    }

    /// <summary>Stops everybody without a word, also those who still wait for their way.</summary>
    public void Reset()
    {
        foreach (var unit in _units.AsSpan(0, _bodies.Count))
        {
            unit!.ForceStopWalk();
        }
    }

    private bool HasEnded(in UnitWalkSegment segment) => segment.InUse && segment.EndTime < CurrentTime;

    private void ProcessEvents()
    {
        // Listeners may stop and start anybody. What they start has its turn in the next frame.
        var count = _ended.Count;
        for (var i = 0; i < count; i++)
        {
            if (HasEnded(_segments[_ended[i]]))
            {
                _units[_ended[i]]!.OnSegmentCompleted();
            }
        }
    }

    private void MoveBodies()
    {
        _ended.Clear();
        var now = CurrentTime;
        var positions = _bodies.Positions;
        var segments = _segments.AsSpan(0, positions.Length);
        for (var i = 0; i < segments.Length; i++)
        {
            ref readonly var segment = ref segments[i];
            if (!segment.InUse)
            {
                continue;
            }

            var share = segment.ShareAt(now);
            positions[i] = segment.GetPosition(share);
            if (share == 1f)
            {
                _ended.Add(i);
            }

            if (segment.IsCurve)
            {
                _bodies.Rotations[i] = Angles.Look(segment.GetCurveDirection(share));
            }
        }
    }
}

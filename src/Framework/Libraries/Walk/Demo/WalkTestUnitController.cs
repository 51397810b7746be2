/*
 * Keeps one unit walking without end: Initialize starts the first walk, and both completion and
 * error pick a new random target. Initialize has to run before the navigation callbacks, since
 * they use the walk controller that it creates.
 */
using System.Numerics;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Libraries.Walk.Demo;

/// <summary>Walks from one random place to the next, for ever.</summary>
public sealed class WalkTestUnitController : Component, INavigationEventsListener
{
    [Field]
    private readonly bool faceSegmentSmoothed = true;

    [Field]
    private readonly bool useCurves = false;

    /// <summary>How far from the middle of the ground it walks, to the sides and in depth.</summary>
    [Field]
    private readonly float widthMovement = 50f;

    [Field]
    private readonly float heightMovement = 50f;

    [Field]
    private readonly WalkTestUnit unit = null!;

    private UnitWalkController? _walkController;

    public void Initialize(UnitWalkSystem walkSystem)
    {
        unit.Initialize();
        // Made on the first Initialize and kept through Dispose, so a unit that comes back from
        // the pool only initializes it anew.
        _walkController ??= new UnitWalkController(unit.PathRequester, unit, this, useCurves);
        _walkController.Initialize(walkSystem);
        GoToRandomPoint();
    }

    public void Dispose() => _walkController?.Dispose();

    public void OnNavigationCompleted() => GoToRandomPoint();

    /// <summary>
    /// The vertical part is dropped, so the direction to face is level.
    /// </summary>
    public void OnNavigationSegmentCompleted(Vector3 directionNextPoint) =>
        _walkController!.Face(directionNextPoint with { Y = 0 }, faceSegmentSmoothed);

    public void OnNavigationError(string errorMessage)
    {
        Log.Error($"Navigation error -> {errorMessage}");
        GoToRandomPoint();
    }

    private void GoToRandomPoint()
    {
        unit.IsMoving = _walkController!.CanWalk;
        var target = new Vector3(AnyOf(widthMovement), 0, AnyOf(heightMovement));
        _walkController.MoveWithPathfinding(unit.Position, target);
    }

    /// <summary>
    /// NextSingle gives 0 up to but not including 1, which is stretched to both sides of zero: with
    /// half 50, 0.25 becomes -25 and 0.75 becomes 25.
    /// </summary>
    private static float AnyOf(float half) => ((Random.Shared.NextSingle() * 2f) - 1f) * half;
}

/*
 * Sends a walker to one random goal after another, since both arrival and failure choose the next.
 * Initialize resets the body, creates the walk controller if there is none, ties it to the walk
 * system and picks the first goal; from then on the controller's events keep it going. After
 * Dispose the controller stays in its field, and a later Initialize starts it again.
 */
using System.Numerics;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Walks from one random place to the next, for ever.</summary>
public sealed class WalkTestUnitController : Component
{
    [Field]
    private readonly bool _faceSegmentSmoothed = true;

    [Field]
    private readonly bool _useCurves = false;

    /// <summary>How far from the middle of the ground it walks, to the sides and in depth.</summary>
    [Field]
    private readonly float _widthMovement = 50f;

    [Field]
    private readonly float _heightMovement = 50f;

    [Field]
    private readonly WalkTestUnit _unit = null!;

    [Inject]
    private readonly Chance _chance = null!;

    private UnitWalkController? _walkController;

    public void Initialize(UnitWalkSystem walkSystem)
    {
        // Comes first because it puts the body at the origin, from where the first way is planned.
        _unit.Initialize();
        // Created only once, so the handlers aren't attached again when the walker is reused.
        _walkController ??= StartWalking();
        _walkController.Initialize(walkSystem);
        GoToRandomPoint();
    }

    public void Dispose() => _walkController?.Dispose();

    private UnitWalkController StartWalking()
    {
        var walk = new UnitWalkController(_unit, _useCurves);
        walk.NavigationCompleted += GoToRandomPoint;
        // Dropping Y keeps the walker upright when a segment rises or falls.
        walk.NavigationSegmentCompleted += direction => walk.Face(direction with { Y = 0 }, _faceSegmentSmoothed);
        walk.NavigationError += errorMessage =>
        {
            Log.Error($"Navigation error -> {errorMessage}");
            // Without a new goal the walker would stay where the error left it.
            GoToRandomPoint();
        };
        return walk;
    }

    private void GoToRandomPoint()
    {
        _unit.IsMoving = _walkController!.CanWalk;
        var target = new Vector3(AnyOf(_widthMovement), 0, AnyOf(_heightMovement));
        _walkController.MoveWithPathfinding(_unit.Position, target);
    }

    private float AnyOf(float half) => _chance.Between(-half, half);
}

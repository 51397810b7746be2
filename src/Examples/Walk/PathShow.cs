/*
 * Ticks the walk system in each update, then finds the way from the walker to the ground under the
 * pointer and marks it with evenly spaced dots. PlaceUnder turns screen points into ground points,
 * both for this preview and for the tap that sends the walker off. The lists for the way and the
 * dots are kept from one update to the next.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Interface.Pointing;
using Gatehouse.Engine.Paths;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Walk;

namespace Gatehouse.Examples.Walk;

/// <summary>Moves the walkers of its scene, and lays dots on the shortest way from one of them to the mouse. A click sends him there.</summary>
public sealed class PathShow : Component, IUpdated
{
    private const float Gap = 0.5f;

    private readonly List<SceneObject> _dots = [];
    private readonly List<Vector3> _way = [];

    [Field]
    private readonly WalkNavigationController _walker = null!;

    [Field]
    private readonly SceneObject _dot = null!;

    [Inject]
    private readonly UnitWalkSystem _walkSystem = null!;

    [Inject]
    private readonly Ground _ground = null!;

    [Inject]
    private readonly Cameras _cameras = null!;

    [Inject]
    private readonly PlayerInput _input = null!;

    [Inject]
    private readonly Gestures _gestures = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    public void Update(float seconds)
    {
        _walkSystem.Tick(seconds);
        // With no place under the pointer, the dots of the last way stay as they are.
        if (PlaceUnder(_input.Primary.Position) is { } place)
        {
            _ground.FindPath(_walker.Object.WorldPosition, place, _way);
            LayDots();
        }
    }

    /// <summary>
    /// Paired with OnDeactivate; otherwise a second activation would make one tap send the walker
    /// twice.
    /// </summary>
    protected override void OnActivate() => _gestures.Tapped += Send;

    protected override void OnDeactivate() => _gestures.Tapped -= Send;

    private void Send(Vector2 screen)
    {
        if (PlaceUnder(screen) is { } place)
        {
            _walker.MoveTo(place);
        }
    }

    /// <summary>
    /// The ground is taken to be flat at height 0. Without a main camera the result is null.
    /// </summary>
    private Vector3? PlaceUnder(Vector2 screen) => _cameras.Main?.View.RayThroughScreen(screen).AtHeight(0);

    private void LayDots()
    {
        var used = 0;
        // Distance from the start of the segment to the next dot. What is left carries over a
        // corner: in a segment of 0.7 a dot falls at 0.5, and the next one lies 0.3 into the
        // following segment.
        var rest = Gap;
        for (var i = 1; i < _way.Count; i++)
        {
            var (from, to) = (_way[i - 1], _way[i]);
            var length = Vector3.Distance(from, to);
            // rest stays above 0, so a segment of no length skips the loop and never divides by
            // zero.
            for (; rest <= length; rest += Gap)
            {
                Dot(used++).Position = Vector3.Lerp(from, to, rest / length);
            }

            rest -= length;
        }

        // Dots left from a longer way are hidden and kept for reuse.
        for (; used < _dots.Count; used++)
        {
            _dots[used].Active = false;
        }
    }

    /// <summary>
    /// The index may be at most the count of dots, which holds because LayDots counts up from 0.
    /// </summary>
    private SceneObject Dot(int index)
    {
        if (index == _dots.Count)
        {
            _dots.Add(_scenes.Instantiate(_dot, Object));
        }

        _dots[index].Active = true;
        return _dots[index];
    }
}

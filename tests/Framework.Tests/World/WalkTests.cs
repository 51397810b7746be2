/*
 * Walks a body through a loaded scene in small steps and compares its place, its rotation and the
 * events it raised with values worked out by hand. The constructor builds the scene, ties the
 * body's navigation to the walk system and writes the events into one text, so that a single
 * comparison checks what happened and in which order. Some tests steer through that navigation,
 * others through a UnitWalkController of their own. Time passes only in Run, so orders given
 * between two runs fall into the same moment.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Examples.Walk;
using Gatehouse.Framework.World.Walk;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class WalkTests : IDisposable
{
    /// <summary>
    /// With the speeds that the scene below gives the body, one step moves it by 0.1 and turns it
    /// by 9 degrees.
    /// </summary>
    private const float Step = 0.1f;

    private readonly TestHost _test = new();
    private readonly UnitWalkSystem _system;
    private readonly WalkTestUnit _body;
    private readonly WalkNavigationController _navigation;
    /// <summary>
    /// Events are appended in the order they arrive, each with a space behind it, so the expected
    /// texts end with a space too.
    /// </summary>
    private string _told = "";

    public WalkTests()
    {
        // Roots keep the order of this list: the installer is root 0 and the body root 1. An
        // object put before the body would shift the indexes used below.
        var scene = _test.Load("""
            {"objects": [
              {"name": "Installers", "components": {"WalkInstaller": {}}},
              {"name": "Body", "position": [5, 0, 5], "components": {
                "WalkTestUnit": {"movementSpeed": 1, "rotationSpeed": 90}, "PathRequester": {}, "WalkNavigationController": {}}}]}
            """);
        _system = scene.Services!.Container.Resolve<UnitWalkSystem>();
        _body = scene.Roots[1].Get<WalkTestUnit>()!;
        _navigation = scene.Roots[1].Get<WalkNavigationController>()!;
        _navigation.Initialize(_body, _system);
        _navigation.NavigationCompleted += () => _told += "completed ";
        _navigation.NavigationSegmentCompleted += direction => _told += Tell(direction);
        _navigation.NavigationError += _ => _told += "error ";
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_body_turns_into_each_leg_keeps_its_pace_and_stops_at_the_end()
    {
        _navigation.MoveTo(Vector3.Zero);
        // This order replaces the one before it in the same moment. Were the way to the origin
        // still alive, FindWaysAgain below could lead the body off its legs.
        _navigation.MoveThrough([new Vector3(5, 0, 5), new Vector3(7, 0, 5), new Vector3(7, 0, 6)]);
        Run(0.5f);

        // Only ways that were looked for are looked for again.
        _system.FindWaysAgain();
        // Half a second at speed 1 is 0.5 along X, while the body has turned 45 of the 90 degrees
        // towards +X: it walks and turns at once.
        AssertAt(new Vector3(5.5f, 0, 5), turned: 45);
        Run(2f);
        // After 2.5 s the first leg took 2 s, which leaves 0.5 s for the second: 0.5 along Z, and
        // 45 degrees turned back from 90.
        AssertAt(new Vector3(7, 0, 5.5f), turned: 90 - 45);
        Run(0.7f);

        AssertAt(new Vector3(7, 0, 6), turned: 0);
        Assert.Equal(("1,0 0,1 completed ", false), (_told, _body.IsMoving));
        // An empty way still ends like any other, on the next step, and tells a direction of zero
        // before it completes.
        _navigation.MoveThrough([]);
        Run(Step);
        Assert.Equal("1,0 0,1 completed 0,0 completed ", _told);

        _told = "";
        // Turning on the spot tells no direction, only the completion. A quarter turn takes 1 s,
        // so it is half done after 0.5 s and over after 1.2 s.
        _navigation.LookAt(Angles.ToRotation(new Vector3(0, 90, 0)));
        Run(0.5f);
        AssertAt(new Vector3(7, 0, 6), turned: 45);
        Run(0.7f);
        AssertAt(new Vector3(7, 0, 6), turned: 90);
        Assert.Equal(("completed ", false), (_told, _body.IsMoving));

        _navigation.LookAt(Quaternion.Identity);
        Run(0.5f);
        // A rotation set from elsewhere during a turn wins: the body keeps the 10 degrees, and the
        // turn counts as completed instead of going on to 0.
        _body.Rotation = Angles.ToRotation(new Vector3(0, 10, 0));
        Run(Step);
        AssertAt(new Vector3(7, 0, 6), turned: 10);
        Assert.Equal(("completed completed ", false), (_told, _body.IsMoving));
    }

    [Fact]
    public void Whoever_is_stopped_or_put_elsewhere_never_starts_off_again()
    {
        foreach (var end in (Action[])[
            _navigation.StopMoving,
            () => _navigation.Teleport(Vector3.Zero),
            () => _navigation.Teleport(Vector3.Zero, Quaternion.Identity),
            () => _navigation.MoveThrough([Vector3.Zero, Vector3.Zero]),
            _navigation.Dispose])
        {
            // A wait of 0 runs no step at all, so the order is ended before its way was walked; a
            // wait of 1 ends it after ten steps.
            foreach (var wait in (float[])[0, 1])
            {
                // Needed in each round, because the last way of ending is Dispose, and the round
                // after it could not move otherwise.
                _navigation.Initialize(_body, _system);
                _navigation.MoveTo(new Vector3(50, 0, 0));
                Run(wait);
                end();
                Run(Step * 2);
                _system.FindWaysAgain();
                var place = _body.Position;
                Run(1);
                Assert.Equal((place, false), (_body.Position, _body.IsMoving));
            }
        }

        // Splitting gives one part more than there are completions: four in the ten rounds.
        Assert.Equal(4, _told.Split("completed").Length - 1);
        // The last round ended with Dispose, after which an order to move starts nothing.
        _navigation.MoveTo(Vector3.UnitX);
        Assert.False(_body.IsMoving);

        _navigation.Initialize(_body, _system);
        _navigation.MoveTo(new Vector3(50, 0, 0));
        var stopped = _body.Position;
        _system.Reset();
        Run(1);
        Assert.Equal(stopped, _body.Position);
    }

    [Fact]
    public void A_way_that_cannot_be_planned_is_an_error_and_leaves_the_body_standing()
    {
        _navigation.MoveTo(new Vector3(float.NaN));
        Run(Step * 2);
        // One event reaches the listener, while the log holds two errors.
        Assert.Equal(("error ", false, 2), (_told, _body.IsMoving, _test.Errors.Count));
    }

    [Fact]
    public void A_body_below_something_that_stands_elsewhere_is_reported()
    {
        var unit = new SceneObject("Late").Add<WalkTestUnit>();
        // The unit keeps its local place, so its parent alone, 1 away from the origin, causes the
        // report.
        unit.Object.SetParent(new SceneObject("Bus") { Position = Vector3.UnitX }, keepWorldPlace: false);
        new UnitWalkController(unit, useCurves: false).Initialize(_system);
        Assert.Equal("Bus/Late will walk beside its way: Bus does not stand at the origin", Assert.Single(_test.Errors));
    }

    [Fact]
    public void Curves_round_the_corners_that_turn_enough()
    {
        var walk = Walk(useCurves: true);
        // The first corner turns by 90 degrees and is rounded. The second turns by only about 3
        // (0.5 sideways on 10) and stays a corner.
        walk.MoveWithPath([Vector3.Zero, new Vector3(10, 0, 0), new Vector3(10, 0, 10), new Vector3(10.5f, 0, 20)]);
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < 120; i++)
        {
            Run(Step);
            nearest = MathF.Min(nearest, Vector3.Distance(_body.Position, new Vector3(10, 0, 0)));
        }

        // A quadratic curve that starts and ends 1.4 from a right-angled corner passes it at 1.4 *
        // sqrt(2) / 4, about 0.495. The tolerance allows for places being sampled only every 0.1.
        Assert.Equal(1.4f * MathF.Sqrt(2) / 4, nearest, 0.05f);
        // Twelve seconds are 12 units of way, too few to reach (10, 0, 10), yet the direction of
        // that leg is already told. The event therefore does not wait for the leg's end.
        Assert.Equal("1,0 1,1 0,1 ", _told);
        walk.FinishInstantly(fireEvents: true);
        Assert.Equal(("1,0 1,1 0,1 0,1 completed ", new Vector3(10.5f, 0, 20)), (_told, _body.Position));
    }

    [Fact]
    public void Ways_between_named_places_are_looked_for_once()
    {
        _navigation.Dispose();
        var walk = Walk(useCurves: false);
        walk.MoveWithPathfinding(Vector3.Zero, Vector3.UnitX, "bed", "door");
        Run(2);
        // The same two names with another end: the body still goes to the first end, since the way
        // is found by its names and not by its places.
        walk.MoveWithPathfinding(Vector3.Zero, new Vector3(0, 0, 9), "bed", "door");
        Run(2);
        Assert.Equal(("1,0 completed 1,0 completed ", Vector3.UnitX), (_told, _body.Position));

        walk.MoveWithPathfinding(Vector3.Zero, Vector3.UnitX, "door", "yard");
        // The new order arrives before the search has had a step to run, and the abandoned way
        // must not end up in the cache.
        walk.MoveWithPath([Vector3.Zero, Vector3.UnitZ]);
        Assert.Null(_system.Cache.GetFromCache("door", "yard"));
        walk.MoveWithPathfinding(Vector3.Zero, Vector3.UnitX, "bed", "door");
        // No step lies between order and finish, so this works only because the way is already in
        // the cache.
        walk.FinishInstantly(fireEvents: false);
        Assert.Equal(Vector3.UnitX, _body.Position);

        _system.Cache.Save();
        _system.Cache.Load();
        Assert.Equal(Vector3.UnitX, Assert.Single(_system.Cache.GetFromCache("bed", "door")!).End);

        // Something may stand there by now.
        _system.FindWaysAgain();
        Assert.Null(_system.Cache.GetFromCache("bed", "door"));
    }

    [Fact]
    public void Very_long_ways_lose_their_beginning_and_more_units_than_there_are_places_stand_still()
    {
        var model = new UnitWalkModel();
        // Adds one segment more than fit. The flag must still be false when the model is exactly
        // full; the last one pushes out the segment with start time 0, so that the one with 1
        // becomes current.
        for (var i = 0; i <= UnitWalkModel.MaxSegments; i++)
        {
            Assert.False(model.HasLostSegments);
            model.Add(new UnitWalkSegment(i, Vector3.Zero, Vector3.UnitX, 1));
        }

        Assert.Equal((true, 1, UnitWalkModel.MaxSegments), (model.HasLostSegments, model.Current.StartTime, model.Count));

        while (_system.CanCreateMoreUnits)
        {
            Start();
        }

        // The system is full by now: this unit gets no job, stays at its place and causes the only
        // error in the log.
        var late = Start();
        Run(1);
        Assert.Equal((UnitWalkSystem.NoJobHandle, Vector3.Zero), (late.JobHandle, late.VisualUnit.Position));
        Assert.Single(_test.Errors);
    }

    /// <summary>
    /// Rounds to whole numbers: a direction halfway between the axes, 0.71 and 0.71, reads "1,1",
    /// and a slight slant such as 0.05 and 1 reads "0,1".
    /// </summary>
    private static string Tell(Vector3 direction) => $"{direction.X:0},{direction.Z:0} ";

    private UnitWalkController Walk(bool useCurves)
    {
        var walk = new UnitWalkController(_body, useCurves);
        walk.NavigationCompleted += () => _told += "completed ";
        walk.NavigationSegmentCompleted += direction => _told += Tell(direction);
        walk.Initialize(_system);
        return walk;
    }

    private UnitWalkController Start()
    {
        var unit = new SceneObject("Unit").Add<WalkTestUnit>();
        var walk = new UnitWalkController(unit, useCurves: false);
        walk.Initialize(_system);
        walk.MoveWithPath([Vector3.Zero, Vector3.UnitX]);
        return walk;
    }

    /// <summary>
    /// Half a step is taken off the limit so that rounding errors in the summed time add no extra
    /// step: 0.5 s gives five steps, 0 s none.
    /// </summary>
    private void Run(float seconds)
    {
        for (var time = 0f; time < seconds - (Step / 2); time += Step)
        {
            _test.Host.RunFrame(Step);
            _system.Tick(Step);
        }
    }

    private void AssertAt(Vector3 place, float turned)
    {
        Assert.Equal(0, Vector3.Distance(place, _body.Position), 0.001f);
        Assert.Equal(turned, Angles.FromRotation(_body.Rotation).Y, 0.1f);
    }
}

/*
 * Drives a bounded camera as a player would, in a real scene with scripted input, and measures
 * where it looks on the ground. Input is set first and takes effect when frames run, so nearly
 * every step is a pair of an input call and a number of frames. The tests cover dragging,
 * throwing, the bounds, zooming, moves made by game code and following a clicked person. They
 * compare ground points or the camera's focus, with small tolerances for rounding.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Input;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tests;
using Gatehouse.Framework.World;
using Gatehouse.Framework.World.CameraBounds;
using Xunit;

namespace Gatehouse.Framework.Tests.World;

public sealed class CameraBoundsTests : IDisposable
{
    private const float FrameTime = 1f / 60f;

    private static readonly Plane Ground = new(Vector3.UnitY, 0);

    private readonly TestHost _test = new();
    private readonly PlayerInput _input;
    private readonly CameraBounds3d _camera;
    private readonly CameraBounds3dZoom _zoom;
    private readonly SceneObject _people;

    public CameraBoundsTests()
    {
        // The camera starts out looking at the origin: 42 units away at a pitch of 50 degrees, it
        // stands 42 * sin 50 = 32.17 high and 42 * cos 50 = 27 back. The order of the objects
        // matters, as the constructor picks them by index.
        var scene = _test.Load("""
            {"objects": [
              {"name": "Lower", "position": [-60, 0, -40]}, {"name": "Upper", "position": [60, 0, 60]},
              {"name": "Camera", "position": [0, 32.17, -27], "rotation": [50, 0, 0], "components": {
                "Camera": {"fieldOfView": 30}, "SampleBehaviour": {},
                "CameraBounds3d": {"distance": 42, "lowerBound": "/Lower", "upperBound": "/Upper"},
                "CameraBounds3dZoom": {"minimumZoom": 0.3, "maximumZoom": 1.5}, "FocusOnClick": {"people": "/People"}}},
              {"name": "People", "children": [{"name": "Ann", "position": [4, 0, 2]}]}]}
            """);
        _input = _test.Host.Container.Resolve<PlayerInput>();
        _camera = scene.Roots[2].Get<CameraBounds3d>()!;
        _zoom = scene.Roots[2].Get<CameraBounds3dZoom>()!;
        _people = scene.Roots[3];
        Frames(1);
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void The_ground_sticks_to_the_finger_glides_on_and_comes_to_rest()
    {
        var (start, end) = (new Vector2(400, 300), new Vector2(700, 450));
        var grabbed = GroundAt(start);
        Drag(start, end, frames: 20);
        Assert.Equal(0, Vector3.Distance(grabbed, GroundAt(end)), 0.05f);

        // The finger rests for 40 frames before it lets go, so no speed is left to throw the
        // camera with and the ground stays where it was.
        Frames(40);
        _input.Release();
        Frames(60);
        Assert.Equal(0, Vector3.Distance(grabbed, GroundAt(end)), 0.05f);

        // This time the finger lets go while still moving, so the camera glides on.
        Drag(end, start, frames: 6);
        _input.Release();
        Frames(1);
        var released = _camera.Focus;
        Frames(200);
        Assert.True(Vector3.Distance(released, _camera.Focus) > 1);
        // An exact 0 is meant: the glide has to end, not creep on in ever smaller steps.
        Assert.Equal(0, Step());

        Drag(start, end, frames: 6);
        _input.Release();
        Frames(5);
        Assert.True(Step() > 0.1f);
        _input.Press(end);
        Frames(1);
        Assert.Equal(0, Step());

        // Whoever only catches it has clicked on nothing.
        _input.Release();
        Frames(1);
        Assert.False(_camera.IsLed);
    }

    [Theory]
    [InlineData(2000, 0)]
    [InlineData(-2000, 0)]
    [InlineData(0, 2000)]
    [InlineData(0, -2000)]
    [InlineData(2000, -2000)]
    public void Nothing_beyond_the_bounds_is_ever_seen_and_the_way_back_begins_at_once(float x, float y)
    {
        var start = new Vector2(600, 350);
        for (var i = 0; i < 6; i++)
        {
            _input.Press(start);
            Frames(1);
            // A tenth of the given vector is 200 pixels to a side, which keeps the finger within
            // the window of 1280 by 720.
            _input.Move(start + (new Vector2(x, y) / 10));
            Frames(10);
            AssertInside();
        }

        // The finger has pulled further than the bounds let the camera go. That surplus must not
        // be stored, or the way back would first have to use it up and the camera would stand
        // still meanwhile.
        var atEdge = _camera.Focus;
        _input.Move(start);
        Frames(10);
        Assert.True(Vector3.Distance(atEdge, _camera.Focus) > 1);
    }

    [Fact]
    public void A_drag_begins_without_a_jump_and_a_throw_ends_softly_at_the_bounds()
    {
        var (start, steps) = (new Vector2(600, 350), new List<float>());
        _input.Press(start);
        Frames(1);
        _input.Move(start + new Vector2(40, 0));
        steps.Add(Step());
        _input.Move(start + new Vector2(42, 0));
        steps.Add(Step());
        // The 40 pixels of the first move must not show up as one large step.
        Assert.True(steps[0] < 0.4f, $"{steps[0]}");
        _input.Release();
        Frames(1);

        // A duration of 0 moves at once. The target lies beyond the lower bound at -60, so the
        // camera stops at the left edge; the next call puts it 12 units to the right of that, near
        // enough for the throw to run into the edge.
        _camera.MoveTween(new Vector3(-100, 0, 0), 0, false);
        _camera.MoveTween(_camera.Focus + new Vector3(12, 0, 0), 0, false);
        Drag(start, start + new Vector2(300, 0), frames: 10);
        _input.Release();
        steps.Clear();
        for (var i = 0; i < 120; i++)
        {
            steps.Add(Step());
        }

        AssertInside();
        // A step may shrink to no less than half of the one before, unless that was already below
        // 0.02. From 0.4 to 0.25 passes, from 0.4 to 0.1 would be a hard stop.
        Assert.All(steps.Zip(steps.Skip(1)), pair => Assert.True(pair.Second > pair.First / 2 || pair.First < 0.02f, $"{pair}"));
    }

    [Fact]
    public void A_window_that_grows_wider_sees_nothing_beyond_the_bounds_and_the_same_as_before_when_it_shrinks()
    {
        // Puts the camera at the left edge, where a wider window would look past the bound unless
        // the camera gives way.
        _camera.MoveTween(new Vector3(-100, 0, 0), 0, false);
        var before = _camera.Focus;
        var screen = _test.Host.Container.Resolve<Screen>();
        screen.Resize(1920, 720);
        Frames(1);
        AssertInside();
        screen.Resize(1280, 720);
        Frames(1);
        // The camera returns by itself, so the shift forced by the wide window must not replace
        // the place it was sent to.
        Assert.Equal(0, Vector3.Distance(before, _camera.Focus), 0.01f);
    }

    [Theory]
    [InlineData(1280)]
    [InlineData(3000)]
    public void A_view_that_is_wider_than_its_bounds_stands_in_their_middle(int width)
    {
        _test.Host.Container.Resolve<Screen>().Resize(width, 720);
        _camera.LowerBound!.Position = new Vector3(-6, 0, -40);
        _camera.UpperBound!.Position = new Vector3(4, 0, 60);
        _camera.MoveTween(new Vector3(3, 0, 5), 0, false);
        // The middle of -6 and 4 is -1. Neither the requested 3 nor the drag below changes it, as
        // there is no room to move sideways.
        Assert.Equal(-1, _camera.Focus.X, 0.01f);
        Drag(new Vector2(400, 300), new Vector2(700, 300), frames: 20);
        Assert.Equal(-1, _camera.Focus.X, 0.01f);
    }

    [Fact]
    public void However_tall_a_window_is_it_shows_the_ground_up_to_its_upper_edge()
    {
        _test.Host.Container.Resolve<Screen>().Resize(360, 2000);
        _zoom.ApplyZoom(1);
        Frames(1);
        // The viewport point (0.5, 1) is the middle of the upper edge, where the visible ground is
        // farthest away. Its depth after the division by W must lie from -1 to 1, or the far plane
        // would cut the ground off.
        var farthest = _camera.GetProjectedViewportPoint(new Vector2(0.5f, 1));
        var seen = Vector4.Transform(new Vector4(farthest, 1), _camera.CurrentCamera.View.ToClip);
        Assert.InRange(seen.Z / seen.W, -1, 1);
    }

    [Theory]
    [InlineData(720, 1280, 60, 30)]
    [InlineData(2560, 720, 0, 60)]
    public void A_view_grows_beyond_its_bounds_without_a_jump(int width, int height, float right, float far)
    {
        _test.Host.Container.Resolve<Screen>().Resize(width, height);
        _camera.UpperBound!.Position = new Vector3(right, 0, far);
        _zoom.ApplyZoom(0);
        Frames(1);
        // Goes from the nearest to the widest view in steps of 0.01. Somewhere on the way the view
        // outgrows its bounds and the camera changes from being held at an edge to standing in the
        // middle; a sudden change there would exceed 2 units in one step.
        for (var zoom = 0f; zoom <= 1; zoom += 0.01f)
        {
            var before = _camera.Focus;
            _zoom.ApplyZoom(zoom);
            Assert.InRange(Vector3.Distance(before, _camera.Focus), 0, 2);
        }
    }

    [Fact]
    public void The_wheel_zooms_between_its_limits_and_keeps_what_lies_under_the_mouse()
    {
        var mouse = new Vector2(900, 200);
        _input.Move(mouse);
        Frames(1);
        var ground = GroundAt(mouse);
        _input.Turn(new Vector2(0, -1));
        Frames(60);
        // One notch backwards takes the zoom from 1 to 1.1, and the distance is the 42 of the
        // scene times the zoom. The 60 frames before give the zoom time to arrive.
        Assert.Equal((1.1f, 42 * 1.1f), (_zoom.CurrentZoom, _camera.Distance));
        Assert.Equal(0, Vector3.Distance(ground, GroundAt(mouse)), 0.01f);

        _input.Turn(new Vector2(0, 100));
        Frames(60);
        // CurrentZoom is the multiplier between the limits, ZoomFactor the place between them from
        // 0 to 1; ApplyZoom takes the latter, so 1 means 1.5.
        Assert.Equal((0.3f, 0f), (_zoom.CurrentZoom, _zoom.ZoomFactor));
        _zoom.ApplyZoom(1);
        Assert.Equal(1.5f, _zoom.CurrentZoom);

        // With equal limits there is no range to turn through, and the wheel leaves the zoom at
        // 1.5 although both limits are now 0.3.
        _zoom.MaximumZoom = _zoom.MinimumZoom;
        _input.Turn(new Vector2(0, 1));
        Frames(5);
        Assert.Equal(1.5f, _zoom.CurrentZoom);
    }

    [Fact]
    public void Game_code_brings_points_to_the_middle_at_once_in_time_or_by_following()
    {
        _camera.MoveTween(new Vector3(4, 0, 6), 0, false);
        Assert.Equal(0, Vector3.Distance(new Vector3(4, 0, 6), _camera.Focus), 0.01f);
        _camera.MoveTween(new Vector3(-4, 0, 2), 0.5f, false);
        // Half a second is 30 frames; five more make sure that the move is over.
        Frames(35);
        Assert.Equal(0, Vector3.Distance(new Vector3(-4, 0, 2), _camera.Focus), 0.01f);

        _camera.Axis = CameraAxis.Horizontal;
        for (var i = 0; i < 120; i++)
        {
            // Asking anew in each frame must not keep the move from arriving. The axis lets only X
            // change, so Z stays at the 2 of the move before.
            _camera.MoveTween(new Vector3(9, 0, 9), 0.5f, true);
            Frames(1);
        }

        Assert.Equal(0, Vector3.Distance(new Vector3(9, 0, 2), _camera.Focus), 0.05f);
    }

    [Fact]
    public void A_nearer_view_reaches_what_the_bounds_kept_from_a_wider_one_until_the_player_moves()
    {
        var place = new Vector3(30, 0, 0);
        _zoom.ApplyZoom(1);
        _camera.MoveTween(place, 0.2f, true);
        Frames(15);
        // The wide view cannot get to 30 without showing what lies beyond the bound, so it stops
        // more than 5 units short.
        Assert.True(Vector3.Distance(place, _camera.Focus) > 5);
        _zoom.ApplyZoom(0);
        // No frame runs in between: zooming in itself brings the camera to the place it still
        // wants.
        Assert.Equal(0, Vector3.Distance(place, _camera.Focus), 0.01f);

        _zoom.ApplyZoom(1);
        // A drag by the player gives up the old target, so zooming in again must leave the focus
        // alone.
        Drag(new Vector2(600, 350), new Vector2(700, 350), frames: 6);
        _input.Release();
        Frames(200);
        var left = _camera.Focus;
        _zoom.ApplyZoom(0);
        Assert.Equal(0, Vector3.Distance(left, _camera.Focus), 0.01f);
    }

    [Fact]
    public void A_click_on_somebody_goes_along_with_him_until_the_next_drag()
    {
        var ann = _people.Children[0];
        _input.Click(ScreenAt(ann.Position + Vector3.UnitY));
        Frames(1);
        for (var i = 0; i < 120; i++)
        {
            // She walks 0.05 * 120 = 6 units in two seconds, and the camera may trail her by up to
            // 1.
            ann.Position += new Vector3(0.05f, 0, 0);
            Frames(1);
        }

        Assert.Equal(0, Vector3.Distance(ann.Position, _camera.Focus), 1f);
        Drag(new Vector2(400, 300), new Vector2(700, 300), frames: 20);
        Frames(60);
        Assert.True(Vector3.Distance(ann.Position, _camera.Focus) > 5);

        _input.Release();
        // A click on bare ground, 4 units beside the focus, brings that place to the middle as
        // well.
        var place = _camera.Focus - (Vector3.UnitX * 4);
        Frames(1);
        _input.Click(ScreenAt(place));
        Frames(60);
        Assert.Equal(0, Vector3.Distance(place, _camera.Focus), 0.01f);
    }

    private Vector2 ScreenAt(Vector3 place)
    {
        var screen = _camera.CurrentCamera.View.ToScreen(place);
        return new Vector2(screen.X, screen.Y);
    }

    private Vector3 GroundAt(Vector2 screen) => MathExtra.GetPointInPlane(_camera.CurrentCamera, screen, Ground);

    /// <summary>
    /// Presses, then moves once per frame and ends exactly at the last point. The button stays
    /// down, so the caller decides whether to rest before the release or to throw.
    /// </summary>
    private void Drag(Vector2 from, Vector2 to, int frames)
    {
        _input.Press(from);
        Frames(1);
        for (var i = 1; i <= frames; i++)
        {
            _input.Move(Vector2.Lerp(from, to, (float)i / frames));
            Frames(1);
        }
    }

    /// <summary>How far the camera moves in one frame.</summary>
    private float Step()
    {
        var before = _camera.Focus;
        Frames(1);
        return Vector3.Distance(before, _camera.Focus);
    }

    private void AssertInside()
    {
        var planes = new Plane[6];
        _camera.CurrentCamera.View.WritePlanes(planes);
        var (lower, upper) = (_camera.LowerBound!.Position, _camera.UpperBound!.Position);
        // The planes face inwards, so a distance below 0 means that the corner is out of view on
        // that side. The lower corner is held against planes 0 and 2, the upper against 1 and 3;
        // 0.01 allows for rounding.
        Assert.All([(planes[0], lower), (planes[1], upper), (planes[2], lower), (planes[3], upper)],
            side => Assert.True(Plane.DotCoordinate(side.Item1, side.Item2) < 0.01f));
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            _test.Host.RunFrame(FrameTime);
        }
    }
}

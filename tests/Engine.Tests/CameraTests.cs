/*
 * Checks how a camera turns points into pixels and back, which camera shows the world, and what
 * the cutting planes, the daylight, turning objects and snapshots do as time passes. The tests of
 * the view use Load, which puts one camera at (3, 10, -5), tilted 45 degrees down. The others load
 * scenes of their own and ask the host's container for the service that the components write to.
 */
using System.Numerics;
using Gatehouse.Engine.Drawing;
using Xunit;

namespace Gatehouse.Engine.Tests;

public sealed class CameraTests : IDisposable
{
    /// <summary>
    /// The middle of a picture of 1280 by 720 pixels.
    /// </summary>
    private static readonly Vector2 Middle = new(640, 360);

    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Runs once in perspective and once orthographic; the expected numbers are the same, as the
    /// middle ray is the same in both.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("\"orthographic\": true, \"orthographicSize\": 8")]
    public void Points_go_to_the_screen_and_back(string kind)
    {
        var view = Load(kind).View;

        // 45 degrees down from 10 metres up, the middle of the picture lies 10 metres ahead.
        var ground = view.RayThroughScreen(Middle).AtHeight(0)!.Value;
        Assert.Equal(new Vector3(3, 0, 5), ground, Near);
        // The third number is the depth along the view: 10 down and 10 ahead make 10 times the
        // root of 2.
        Assert.Equal(new Vector3(640, 360, 14.142f), view.ToScreen(ground), Near);
        Assert.True(view.ToScreen(ground + Vector3.UnitX).X > 641);
        // A point farther away stands higher in the picture, and Y grows upwards, so it is more
        // than 360.
        Assert.True(view.ToScreen(ground + Vector3.UnitZ).Y > 361);
        // A point behind the camera has a negative depth, by which a caller can tell it from one
        // in front.
        Assert.True(view.ToScreen(view.Position - view.Forward).Z < 0);

        var corner = view.RayThroughViewport(new Vector2(0.1f, 0.8f)).AtHeight(0)!.Value;
        // Viewport places run from 0 to 1. The depth is set to 0 because only the place is
        // compared.
        Assert.Equal(new Vector3(0.1f, 0.8f, 0), view.ToViewport(corner) with { Z = 0 }, Near);
        Assert.Equal(view.ToScreen(ground + Vector3.UnitX).X - 640, view.PixelsPerMetre(ground), 0.5f);
    }

    [Fact]
    public void The_six_sides_of_the_view_look_inwards_in_their_order()
    {
        var view = Load("\"near\": 2, \"far\": 50").View;
        var planes = new Plane[6];
        view.WritePlanes(planes);

        var ahead = view.Position + (view.Forward * 10);
        Assert.All(planes, plane => Assert.True(Plane.DotCoordinate(plane, ahead) > 0));
        // The camera's own up, at right angles to its view: points moved along it stay 10 metres
        // deep, and so leave only through the bottom or the top.
        var up = Vector3.Transform(Vector3.UnitY, Angles.ToRotation(new Vector3(45, 0, 0)));
        // In the order of the planes: left, right, bottom, top, near, far. The camera's own place
        // lies before the near plane, and 60 metres lie beyond the far one at 50.
        Vector3[] outside = [ahead - (50 * Vector3.UnitX), ahead + (50 * Vector3.UnitX), ahead - (50 * up), ahead + (50 * up), view.Position, view.Position + (view.Forward * 60)];
        for (var i = 0; i < 6; i++)
        {
            Assert.True(Plane.DotCoordinate(planes[i], outside[i]) < 0);
        }

        // The near plane lies 2 metres off and the point 10, which leaves 8; this holds only if
        // the planes have normals of length 1.
        Assert.Equal(8, Plane.DotCoordinate(planes[4], ahead), 1e-3f);
        var frustum = new Frustum();
        frustum.Set(view);
        Assert.True(frustum.Sees(new Box(ahead - Vector3.One, ahead + Vector3.One)));
        Assert.False(frustum.Sees(new Box(outside[0] - Vector3.One, outside[0] + Vector3.One)));
    }

    [Fact]
    public void The_active_camera_with_the_highest_order_shows_the_world()
    {
        var scene = _test.Load("""
            {"objects": [{"name": "A", "components": {"Camera": {"order": 2}}}, {"name": "B", "components": {"Camera": {"order": 1}}}]}
            """);
        var cameras = Autofac.ResolutionExtensions.Resolve<Cameras>(_test.Host.Container);

        // Main follows at once when a camera is switched off or destroyed, with no frame in
        // between, and is null when none is left.
        Assert.Equal("A", cameras.Main!.Object.Name);
        scene.Roots[0].Active = false;
        Assert.Equal("B", cameras.Main!.Object.Name);
        scene.Roots[1].Destroy();
        Assert.Null(cameras.Main);
    }

    [Fact]
    public void Planes_cut_the_world_open_until_their_object_is_gone()
    {
        var scene = _test.Load("""
            {"objects": [{"name": "Planes", "components": {"SetMaskPlanes": {"plane1Position": [0, 2, 0], "plane1Rotation": [180, 0, 0], "plane2Position": [0, -1, 0]}}}]}
            """);
        // The component hands its planes over during a frame, so one has to run first.
        _test.Host.RunFrame(0.1f);
        var cuts = Autofac.ResolutionExtensions.Resolve<CuttingPlanes>(_test.Host.Container);
        var distances = Vector4.Transform(new Vector4(5, 1.5f, 7, 1), cuts.ToDistances);
        // At height 1.5 the first plane, turned to face down from 2, is 0.5 away, the second at -1
        // is 2.5 away, and the third, left at its defaults, 1.5.
        Assert.Equal(new Vector3(0.5f, 2.5f, 1.5f), new Vector3(distances.X, distances.Y, distances.Z), Near);

        scene.Roots[0].Destroy();
        Assert.False(cuts.AreSet);
    }

    [Fact]
    public void Days_and_things_go_round_at_their_speed()
    {
        var scene = _test.Load("""
            {"objects": [
              {"name": "Day", "components": {"SetDayCycleTime": {}}},
              {"name": "Wheel", "components": {"Rotate": {"rotationSpeed": 18, "axis": [0, 1, 0]}}, "children": [
                {"name": "Sign", "components": {"BillboardBehaviour": {}}}]}]}
            """);
        var daylight = Autofac.ResolutionExtensions.Resolve<Daylight>(_test.Host.Container);
        _test.Host.Run(25);
        Assert.Equal(0.5f, daylight.CyclePosition, 0.01f);
        // 25 seconds at 18 degrees make 450, a full turn and 90.
        Assert.Equal(90f, Angles.FromRotation(scene.Roots[1].Rotation).Y, 1f);
        // The sign hangs on the turning wheel, yet its rotation in the world stays the same.
        Assert.Equal(0f, Angles.Between(Angles.ToRotation(new Vector3(45, 140, 0)), scene.Roots[1].Children[0].WorldRotation), 1f);

        var day = scene.Roots[0].Get<SetDayCycleTime>()!;
        day.IsAnimated = false;
        day.OnDayProgressChanged(0.25f);
        _test.Host.Run(1);
        // Compared without a tolerance: with the animation off, a second of time must not move the
        // day at all.
        Assert.Equal(0.25f, daylight.CyclePosition);
    }

    [Fact]
    public void A_snapshot_is_exposed_for_its_time_and_the_window_keeps_its_camera()
    {
        Autofac.ResolutionExtensions.Resolve<Screen>(_test.Host.Container).Resize(1366, 1362);
        var scene = _test.Load("""
            {"objects": [{"name": "Camera", "components": {"Camera": {}}},
              {"name": "Snapshot", "components": {"Camera": {"order": 1}, "SnapshotCamera": {"resolutionDownsampling": 4, "exposureTime": 0.25}}}]}
            """);
        var (camera, snapshot) = (scene.Roots[1].Get<Camera>()!, scene.Roots[1].Get<SnapshotCamera>()!);
        // A quarter of 1366 is 341.5 and of 1362 is 340.5; both halves go to the even neighbour,
        // 342 and 340. The camera rests until a snapshot is asked for.
        Assert.Equal((342, 340, false), (snapshot.TargetTexture.Width, snapshot.TargetTexture.Height, camera.IsActive));

        snapshot.TakeSnapshot();
        _test.Host.Run(0.2);
        Assert.True(camera.IsActive);
        // The snapshot's camera is active now and has order 1, but must not take over the window.
        Assert.Equal("Camera", Autofac.ResolutionExtensions.Resolve<Cameras>(_test.Host.Container).Main!.Object.Name);
        _test.Host.Run(0.2);
        // 0.4 seconds have passed, more than the exposure of 0.25.
        Assert.False(camera.IsActive);
    }

    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;

    /// <summary>
    /// The fields go in by Replace, as the braces of the JSON would open holes in a string with a
    /// single dollar sign.
    /// </summary>
    private Camera Load(string fields) => _test.Load("""
        {"objects": [{"name": "Camera", "position": [3, 10, -5], "rotation": [45, 0, 0], "components": {"Camera": {FIELDS}}}]}
        """.Replace("FIELDS", fields, StringComparison.Ordinal)).Roots[0].Get<Camera>()!;
}

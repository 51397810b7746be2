/*
 * Times how long a prison level takes to open, and how long until it is first drawn with furnished
 * zones and 300 people. Fastest repeats TimeInNewHost, which opens a new window for each try,
 * draws another scene in it and then times only the work it was given. For the second figure that
 * work is ShowFull, which opens the level, raises its zones, spreads the people, adds a camera and
 * draws one frame.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Slots;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>A prison from its files into the scene, and on to its first picture with all zones at their best and people in every place.</summary>
public sealed class LevelMeasurement : Measurement
{
    private const string Level = "Prison_00";
    private const int BestFurniture = 3;
    private const int People = 300;

    private static readonly string[] Looks = ["PrisonerLow/PrisonerLow_01", "PrisonerMid/PrisonerMid_02", "PrisonerHigh/PrisonerHigh_03", "Guard/Guard_01"];

    public override string Name => "level";

    public override IEnumerable<Figure> Measure()
    {
        yield return Figure.AtMost("level.load.ms", Fastest(() => TimeInNewHost(host => host.Scenes.Open(Level))), 200);
        yield return Figure.AtMost("level.full.ms", Fastest(() => TimeInNewHost(ShowFull)), 300);
    }

    /// <summary>Every file of the level is read anew, but the window has drawn something before, as it has in the game.</summary>
    private static double TimeInNewHost(Action<WindowHost> work)
    {
        using var host = WindowHost.Open(
            "Level", (1280, 720), new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("Effects");
        host.RunFrame(HeadlessHost.FrameTime);
        // Opening the window and the first scene lies before the clock starts, and closing the
        // window after it stops.
        return Time(() => work(host));
    }

    private static void ShowFull(WindowHost host)
    {
        host.Scenes.Open(Level);
        var level = host.Scenes.Find<PrisonLevelView>()!;
        level.Initialize();
        foreach (var zone in level.ZoneViews)
        {
            // Zones with furniture are shown at level 3, the others at level 1.
            zone.ShowLevel(zone is ZoneFurnitureView ? BestFurniture : 1);
        }

        var templates = host.Container.Resolve<Templates>();
        var places = level.Object.GetAllBelow<SlotView>();
        for (var i = 0; i < People; i++)
        {
            // Looks and places both go round: with 120 places, person 130 gets look 2 and stands
            // in place 10, beside person 10. The level must have at least one place, or the
            // remainder below fails.
            var person = host.Scenes.Instantiate(templates.Find("Prison/People/" + Looks[i % Looks.Length])!);
            person.Position = places[i % places.Count].Object.WorldPosition;
        }

        var camera = new SceneObject("Camera") { Position = new Vector3(18, 34, -14), Rotation = Angles.ToRotation(new Vector3(50, 0, 0)) };
        camera.Add<Camera>();
        // The camera is made by hand and not by Instantiate, so it is given its services here,
        // before it joins the scene.
        SceneService.Inject(camera, host.Container);
        level.Object.Scene!.Add(camera);
        // Part of the measured time: the figure includes the first picture, not just the loading.
        host.RunFrame(HeadlessHost.FrameTime);
    }
}

/*
 * Sweeps the camera in rows over two finished prisons and keeps the most triangles and the most
 * draw calls of a single frame. Each prison gets its own folder and window, and Glide runs in it
 * twice, first by day and then by night. Glide sets the time, lets the prison settle, zooms and
 * only then begins to count.
 */
using System.Numerics;
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing.Graphics;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Levels;
using Gatehouse.Prison.World.Time;

namespace Gatehouse.Benchmarks;

/// <summary>What is drawn in the fullest frame of a glide over each finished prison, seen from as far as one can, by day and by night.</summary>
public sealed class GlideMeasurement : Measurement
{
    private const float MetresBetweenWays = 6f;
    private const int Day = 1000;
    private const int Night = 2230;

    // Doors, lamps and people need a moment to get used to a new time.
    private const double SecondsToSettle = 2;

    /// <summary>
    /// An Amount of 100 gives steps of 6 metres. A smaller one gives longer steps and so fewer
    /// frames.
    /// </summary>
    private static readonly float MetresInFrame = 600f / Amount(100);

    public override string Name => "glide";

    public override IEnumerable<Figure> Measure()
    {
        foreach (var prison in new[] { "PRISON_00", "PRISON_01" })
        {
            using var folder = PlayerFolder.Passing();
            BuiltPrisons.Write(folder, prison);
            // Declared after the folder and therefore disposed of before it, so the game is closed
            // when its folder goes.
            using var host = WindowHost.Open("Glide", (1280, 720), new Clock(), ContentFolder.Find(), Libraries.All, new PlayerFolderModule(folder));
            PlayedPrison.Enter(host);
            foreach (var (name, time) in new[] { ("day", Day), ("night", Night) })
            {
                var (triangles, calls) = Glide(host, time);
                yield return Figure.AtMost($"glide.{prison}.{name}.triangles", triangles, 70_000);
                yield return Figure.AtMost($"glide.{prison}.{name}.calls", calls, 90);
            }
        }
    }

    private static (long Triangles, long Calls) Glide(WindowHost host, int time)
    {
        var services = host.Scenes.Active!.Services!.Container;
        var (camera, view) = (services.Resolve<PrisonLevelsCameraService>(), host.Scenes.Find<PrisonLevelView>()!);
        services.Resolve<TimeService>().SetGameTime(time);
        for (var seconds = 0d; seconds < SecondsToSettle; seconds += HeadlessHost.FrameTime)
        {
            host.RunFrame(HeadlessHost.FrameTime);
        }

        camera.ZoomFactor = 1;
        var (lower, upper) = (view.CameraBoundLower!.WorldPosition, view.CameraBoundUpper!.WorldPosition);
        var (most, mostCalls) = (0L, 0L);
        // Between bounds of 0 and 20 the rows lie at 0, 6, 12 and 18: the last may stop short of
        // the upper bound.
        for (var z = lower.Z; z <= upper.Z; z += MetresBetweenWays)
        {
            for (var x = lower.X; x <= upper.X; x += MetresInFrame)
            {
                // The counters are not set back between frames, so a frame's share is the
                // difference between after and before.
                var (triangles, calls) = (Drawn.Triangles, Drawn.Calls);
                camera.FocusOnPointInstantly(new Vector3(x, 0, z));
                host.RunFrame(HeadlessHost.FrameTime);
                (most, mostCalls) = (Math.Max(most, Drawn.Triangles - triangles), Math.Max(mostCalls, Drawn.Calls - calls));
            }
        }

        // The two maxima are kept apart and may come from different frames.
        return (most, mostCalls);
    }
}

/*
 * Plays a finished prison in a window and looks at nightfall twice: what its frames cost beside
 * those at noon, and how far the picture's brightness jumps from one frame to the next. The saved
 * prison must lie in the folder before the host opens and the game is entered. Both parts go
 * through Live, which sets the game's time and then plays a tenth of an hour.
 */
using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.World.Time;
using Raylib_cs;

namespace Gatehouse.Benchmarks;

/// <summary>A finished prison in the hour in which night falls: nobody may see the light go on in steps, nor pay for it.</summary>
public sealed class DuskMeasurement : Measurement
{
    private const int Noon = 1200;
    private const int Dusk = 1906;

    private static readonly int FramesInHour = Amount(15 * 60);

    public override string Name => "dusk";

    public override IEnumerable<Figure> Measure()
    {
        using var folder = PlayerFolder.Passing();
        BuiltPrisons.Write(folder, "PRISON_00");
        using var host = WindowHost.Open("Dusk", (1280, 720), new Clock(), ContentFolder.Find(), Libraries.All, new PlayerFolderModule(folder));
        PlayedPrison.Enter(host);
        var time = host.Scenes.Active!.Services!.Container.Resolve<TimeService>();
        void Live(int gameTime)
        {
            time.SetGameTime(gameTime);
            for (var i = 0; i < FramesInHour / 10; i++)
            {
                host.RunFrame(HeadlessHost.FrameTime);
            }
        }

        yield return Figure.AtMost("dusk.ratio", Ratio(() => Live(Dusk), () => Live(Noon)), 1.2);

        // Sets dusk anew and plays on a little, so that the jump in time is not taken for a step
        // of the light.
        Live(Dusk);
        var (before, largest) = (Brightness(), 0d);
        for (var i = 0; i < FramesInHour; i++)
        {
            host.RunFrame(HeadlessHost.FrameTime);
            // Each frame is compared with the one before it, not with the first: from 200 to 201
            // is a step of 0.5 percent, however far the light has already changed.
            var now = Brightness();
            (before, largest) = (now, Math.Max(largest, Math.Abs(now - before) / before));
        }

        yield return Figure.AtMost("dusk.step.percent", largest * 100, 0.5);
    }

    /// <summary>Of the whole picture.</summary>
    private static unsafe double Brightness()
    {
        var picture = Picture.Read();
        var sum = 0L;
        foreach (var part in new ReadOnlySpan<byte>(picture.Data, picture.Width * picture.Height * 4))
        {
            sum += part;
        }

        // The pixels lie outside the managed heap, and a picture is read in each frame, so each
        // must be given back here.
        Raylib.UnloadImage(picture);
        return sum;
    }
}

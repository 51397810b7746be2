using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.Saves;

namespace Gatehouse.Benchmarks;

/// <summary>A whole day of a prison in which everything is built, with everybody in it.</summary>
public sealed class DayMeasurement : Measurement
{
    private const double SecondsInDay = 360;

    public override string Name => "day";

    public override IEnumerable<Figure> Measure()
    {
        using var folder = PlayerFolder.Passing();
        BuiltPrisons.Write(folder, "PRISON_00");
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All, new PlayerFolderModule(folder));
        host.Scenes.Open("Boot");
        while (host.Scenes.Find<GameSystem>() is not { IsPlaying: true })
        {
            host.RunFrame(HeadlessHost.FrameTime);
        }

        host.Run(SecondsInDay);
        yield return Figure.AtMost("day.seconds", Time(() => host.Run(SecondsInDay)) / 1000, 1.5);
    }
}

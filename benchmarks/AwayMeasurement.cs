using Autofac;
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Scenes;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;
using Gatehouse.Prison.People.Prisoners;
using Gatehouse.Prison.World.Zones;

namespace Gatehouse.Benchmarks;

/// <summary>An hour away from a full prison, in which 240 of its own hours go by.</summary>
public sealed class AwayMeasurement : Measurement
{
    private const int Seconds = 3600;

    public override string Name => "away";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Open("Boot");
        while (host.Scenes.Find<GameSystem>() is not { IsPlaying: true })
        {
            host.RunFrame(HeadlessHost.FrameTime);
        }

        var game = host.Scenes.Active!.Services!.Container;
        foreach (var zone in game.Resolve<ZonesSystem>().ZonesInScene)
        {
            zone.Build.LevelUpInstantly();
        }

        yield return Figure.AtMost("away.hour.ms", Median(() => SimulateFull(game)), 50);
    }

    private static double SimulateFull(ILifetimeScope game)
    {
        var prisoners = game.Resolve<PrisonersSystem>();
        foreach (var cell in game.Resolve<ZonesSystem>().ZonesInScene.OfType<CellController>())
        {
            while (cell.HasFreeSpot)
            {
                prisoners.PutIntoCell(prisoners.Create(cell.DangerType)!, cell);
            }
        }

        return Time(() => game.Resolve<SimulationService>().Simulate(Seconds));
    }
}

using Gatehouse.Engine.Hosts;
using Gatehouse.Prison.Economy;
using Gatehouse.Prison.Game;

namespace Gatehouse.Benchmarks;

/// <summary>An hour away from a full prison, in which 240 of its own hours go by.</summary>
public sealed class AwayMeasurement : Measurement
{
    private const int Seconds = 3600;

    public override string Name => "away";

    public override IEnumerable<Figure> Measure()
    {
        using var prison = new PlayedPrison();
        WarmUp(() => SimulateFull(prison));
        yield return Figure.AtMost("away.hour.ms", Fastest(() => SimulateFull(prison)), 10);
    }

    private static double SimulateFull(PlayedPrison prison)
    {
        // The game is away once, not again and again within one frame, and settles that before it is played.
        prison.Get<GameSystem>().Resume();
        prison.Host.RunFrame(HeadlessHost.FrameTime);
        prison.FillCells();
        prison.Get<GameSystem>().Pause();
        return Time(() => prison.Get<SimulationService>().Simulate(Seconds));
    }
}

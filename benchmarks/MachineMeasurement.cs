/*
 * Fills a prison with inmates, plays one frame and then measures their state machines in two ways.
 * Stay updates the first inmate's machine over and over, and StartAll starts those of all the
 * chosen inmates anew.
 */
using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Gatehouse.Prison.People.Prisoners;

namespace Gatehouse.Benchmarks;

/// <summary>What the inmates' state machines cost: one that stays in its state, and those of a whole prison when it opens.</summary>
public sealed class MachineMeasurement : Measurement
{
    private const int Inmates = 300;

    private static readonly int Updates = Amount(100_000);

    public override string Name => "machine";

    public override IEnumerable<Figure> Measure()
    {
        using var prison = new PlayedPrison();
        prison.FillCells(Inmates);
        prison.Host.RunFrame(HeadlessHost.FrameTime);
        PrisonerController[] inmates = [.. prison.Get<PrisonersSystem>().Prisoners.Take(Inmates)];
        var machine = inmates[0].View!.Object.Get<StateMachine>()!;
        void Stay()
        {
            for (var i = 0; i < Updates; i++)
            {
                // No time passes for the machine, however many updates there are.
                machine.UpdateOnce(0);
            }
        }

        void StartAll()
        {
            foreach (var inmate in inmates)
            {
                // Stopping comes first, so that StartAll can be run repeatedly on inmates who are
                // already thinking.
                inmate.StopThinking();
                inmate.Fsm!.Initialize();
                inmate.StartThinking();
                inmate.Fsm.Tick(0);
            }
        }

        // From milliseconds to nanoseconds: 2 ms for 100,000 updates are 20 ns each.
        yield return Figure.AtMost("machine.update.ns", Milliseconds(Stay) * 1e6 / Updates, 30);
        // Not divided by the updates: one allocated byte in the whole batch breaks the bound.
        yield return Figure.AtMost("machine.update.bytes", AllocatedBytes(Stay), 0);
        yield return Figure.AtMost($"machine.start{Inmates}.ms", Milliseconds(StartAll), 20);
        yield return Figure.AtMost($"machine.start{Inmates}.mb", AllocatedBytes(StartAll) / 1e6, 20);
    }
}

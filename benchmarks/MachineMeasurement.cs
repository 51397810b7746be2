using Gatehouse.Engine.Hosts;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Framework.Libraries.Machines;

namespace Gatehouse.Benchmarks;

/// <summary>What state machines cost: one that stays in its state, and those of a whole prison when it opens.</summary>
public sealed class MachineMeasurement : Measurement
{
    private const int Updates = 100_000;
    private const int Inmates = 300;

    public override string Name => "machine";

    public override IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(new Clock(), ContentFolder.Find(), Libraries.All);
        host.Scenes.Load("World");
        var template = new SceneObject("Inmate");
        template.Add<Fsm>().Machine = "prisoner.json";

        var waiting = Start(host, template);
        waiting.Tick(0);
        var machine = waiting.Object.Get<StateMachine>()!;
        void Stay()
        {
            for (var i = 0; i < Updates; i++)
            {
                machine.UpdateOnce(0);
            }
        }

        yield return Figure.AtMost("machine.update.ns", Milliseconds(Stay) * 1e6 / Updates, 30);
        yield return Figure.AtMost("machine.update.bytes", AllocatedBytes(Stay), 0);

        var inmates = new List<Fsm>();
        void StartAll()
        {
            inmates.ForEach(inmate => inmate.Object.Destroy());
            inmates.Clear();
            host.RunFrame(HeadlessHost.FrameTime);
            for (var i = 0; i < Inmates; i++)
            {
                inmates.Add(Start(host, template));
                inmates[i].Tick(0);
            }
        }

        yield return Figure.AtMost("machine.start300.ms", Milliseconds(StartAll), 20);
        yield return Figure.AtMost("machine.start300.mb", AllocatedBytes(StartAll) / 1e6, 20);
    }

    private static Fsm Start(HeadlessHost host, SceneObject template)
    {
        var inmate = host.Scenes.Instantiate(template).Get<Fsm>()!;
        inmate.Initialize();
        inmate.SetReferences(inmate);
        inmate.Enable();
        return inmate;
    }
}

using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Examples.Town;

/// <summary>Wakes a state machine a second after the scene is wired, and puts it to rest when the scene ends.</summary>
public sealed class ExampleScript(StateMachine stateGraph) : IInitializable, IDisposable
{
    private const string StartEvent = "START";

    public void Initialize()
    {
        stateGraph.Enabled = true;
        new Sequence().For(stateGraph).Interval(1).Call(() => stateGraph.SendEvent(StartEvent));
    }

    public void Dispose() => stateGraph.Enabled = false;
}

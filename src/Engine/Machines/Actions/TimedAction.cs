using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Machines.Actions;

/// <summary>Waits for a time of the game's clock: after so many seconds, or after a random time between two bounds.</summary>
public abstract class TimedAction : StateAction<double>
{
    [Field]
    public float? Seconds { get; init; }

    [Field]
    public float Min { get; init; }

    [Field]
    public float Max { get; init; }

    [Inject]
    private readonly Chance _chance = null!;

    [Inject]
    private readonly IClock _clock = null!;

    public override string? FindMistake(MachineFile file) =>
        Seconds is null && Max <= 0 ? "needs a time: \"seconds\", or \"min\" and \"max\"" : null;

    public override void OnEnter(StateMachine machine) =>
        Memory(machine) = _clock.Time + (Seconds ?? _chance.Between(Min, Max));

    public override void OnUpdate(StateMachine machine, float seconds)
    {
        ref var end = ref Memory(machine);
        if (end <= _clock.Time)
        {
            end = double.PositiveInfinity;
            OnTime(machine);
        }
    }

    public override double NextTurn(StateMachine machine) => Memory(machine);

    protected abstract void OnTime(StateMachine machine);
}

/// <summary>Finishes after its time.</summary>
public sealed class Wait : TimedAction
{
    protected override void OnTime(StateMachine machine) => Finish(machine);
}

/// <summary>Sends "TIMEOUT" after its time, for a state that something else should end before.</summary>
public sealed class Timeout : TimedAction
{
    private const string TimeoutEvent = "TIMEOUT";

    public override bool Finishes => false;

    public override IEnumerable<string> SentEvents => [TimeoutEvent];

    protected override void OnTime(StateMachine machine) => machine.SendEvent(TimeoutEvent);
}

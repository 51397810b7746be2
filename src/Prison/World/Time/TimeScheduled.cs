using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.World.Machines;

namespace Gatehouse.Prison.World.Time;

/// <summary>A part of the day. Neither end belongs to it.</summary>
public sealed record TimeSchedule
{
    public int StartTime { get; init; }

    public int FinishTime { get; init; }
}

/// <summary>Tells the state machine on its object, such as that of a lamp, when its time of the day begins and ends.</summary>
public sealed class TimeScheduled : Component
{
    [Field]
    private readonly TimeSchedule[] _schedule = [];

    [Inject(Optional = true)]
    private readonly TimeService? _time = null;

    private Fsm? _fsm;

    public bool IsOnSchedule { get; private set; }

    protected override void OnActivate()
    {
        if (_time is null || Object.Get<Fsm>() is not { } fsm)
        {
            return;
        }

        _fsm = fsm;
        fsm.Initialize();
        fsm.Enable();
        _time.TimeChanged += Refresh;
        Refresh(_time.GameTime);
    }

    protected override void OnDeactivate()
    {
        if (_time is not null)
        {
            _time.TimeChanged -= Refresh;
        }

        _fsm?.Dispose();
        IsOnSchedule = false;
    }

    private void Refresh(int time)
    {
        var isOnSchedule = Array.Exists(_schedule, part => part.StartTime < time && time < part.FinishTime);
        if (isOnSchedule != IsOnSchedule)
        {
            IsOnSchedule = isOnSchedule;
            _fsm?.SendEvent(isOnSchedule ? "SCHEDULE_STARTED" : "SCHEDULE_FINISHED");
        }
    }
}

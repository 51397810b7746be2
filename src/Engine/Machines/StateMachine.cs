using Autofac;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Machines;

/// <summary>
/// Runs one machine of a machine file. It enters its start state at the first update after it was enabled,
/// then reacts to events. Disabled, it ignores them, and enabled again it begins anew.
/// </summary>
public sealed class StateMachine : Component, IUpdated
{
    public const string FinishedEvent = "FINISHED";

    private const int MostChanges = 500;
    private const int NamedChanges = 12;
    private const ulong FinishedIsSent = 1ul << 63;

    private readonly List<string> _early = [];
    private readonly List<string> _sentInAction = [];
    private MachineDefinition? _definition;
    private MachineVariable[]? _variables;
    private MachineState? _state;
    private ulong _finished;
    private int _entered;
    private int _life;
    private int _changes; // Of state, since the last update or event from outside.
    private bool _isInAction;
    private string _round = "";

    [Inject]
    private readonly MachineLibrary? _library = null;

    [Inject]
    private readonly ILifetimeScope? _container = null;

    public StateMachine()
    {
    }

    /// <summary>A machine that code puts together: it needs nothing from the container, but is disabled at first.</summary>
    public StateMachine(MachineDefinition definition)
    {
        _definition = definition;
        Machine = definition.Name;
        base.Enabled = false;
    }

    /// <summary>The name of the machine, such as "Prisoner.Main".</summary>
    [Field]
    public string Machine { get; set; } = "";

    /// <summary>Whoever owns the machine calls <see cref="UpdateOnce"/>; else it updates itself in every frame.</summary>
    [Field]
    public bool IsManualUpdate
    {
        get;
        set
        {
            field = value;
            if (IsActive)
            {
                Object.Scene?.Running.Add(this);
            }
        }
    }

    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            if (value != base.Enabled)
            {
                Stop();
                base.Enabled = value;
            }
        }
    }

    /// <summary>The one whom the machine drives. Actions reach their person or thing through it.</summary>
    public object? Owner { get; set; }

    /// <summary>The machine that this one runs under. It has its turn no later than this one.</summary>
    public StateMachine? Above { get; set; }

    /// <summary>Set, the machine begins in this state in place of its own first one.</summary>
    public MachineState? StartsWith { get; set; }

    /// <summary>What the machine does; none when no file has a machine of its name.</summary>
    public MachineDefinition? Definition => _definition ??= _library?.Find(Machine);

    /// <summary>The present state, none before the first update.</summary>
    public MachineState? State => _state;

    /// <summary>Changes whenever a state is entered or the machine stops.</summary>
    internal int Visit { get; private set; }

    internal MachineVariable[] Variables =>
        _variables ??= Definition is { Variables.Count: > 0 } definition ? [.. definition.Variables.Select(variable => variable.Create(Object))] : [];

    internal object?[] Memories { get; private set; } = [];

    bool IUpdated.IsLeftToOthers => IsManualUpdate;

    private string Name => $"{Machine} on {Object.Path}";

    public MachineVariable<T>? Variable<T>(string name)
    {
        foreach (var variable in Variables)
        {
            if (variable.Name == name && variable is MachineVariable<T> found)
            {
                return found;
            }
        }

        return null;
    }

    void IUpdated.Update(float seconds)
    {
        if (!IsManualUpdate)
        {
            UpdateOnce(seconds);
        }
    }

    /// <summary>Enters the start state, or tells that the present one is finished, or lets its actions go on.</summary>
    public void UpdateOnce(float seconds)
    {
        if (!Enabled || _isInAction)
        {
            return;
        }

        _changes = 0;
        if (_state is null)
        {
            Begin();
            return;
        }

        if (_finished == _state.AllBits)
        {
            _finished |= FinishedIsSent;
            React(FinishedEvent);
            return;
        }

        var visit = Visit;
        foreach (var action in _state.Updated)
        {
            if ((_finished & action.Bit) == 0)
            {
                Call(action, seconds);
                if (visit != Visit)
                {
                    return;
                }
            }
        }

        NextTurn = FindNextTurn(_state);
    }

    /// <summary>An event takes effect at once, or right after the action of this machine that sends it.</summary>
    public void SendEvent(string name)
    {
        if (!Enabled || IsDestroyed)
        {
            return;
        }

        if (_state is null)
        {
            _early.Add(name);
        }
        else if (_isInAction)
        {
            _sentInAction.Add(name);
        }
        else
        {
            _changes = 0;
            React(name);
        }
    }

    internal void Finish(StateAction action)
    {
        // Whatever finishes late must not finish something in another state.
        if (_state?.Entered is { } actions && action.Index < actions.Length && actions[action.Index] == action)
        {
            _finished |= action.Bit;
            Wake();
        }
    }

    protected override void OnDestroy() => Stop();

    private void Begin()
    {
        if (Definition is not { } definition)
        {
            return;
        }

        if (_container is not null)
        {
            definition.Inject(_container);
        }

        if (Memories.Length < definition.MemorySlots)
        {
            Memories = new object?[definition.MemorySlots];
        }

        var life = _life;
        Enter(StartsWith ?? definition.Start);
        for (var i = 0; i < _early.Count && life == _life; i++)
        {
            React(_early[i]);
        }

        if (life == _life)
        {
            _early.Clear();
        }
    }

    private void Stop()
    {
        Leave();
        _state = null;
        _early.Clear();
        Visit++;
        _life++;
        Wake();
    }

    /// <summary>Something has happened: this machine and those above have their turn at the next update.</summary>
    private void Wake()
    {
        for (var machine = this; machine is not null; machine = machine.Above)
        {
            machine.NextTurn = 0;
        }
    }

    private double FindNextTurn(MachineState state)
    {
        if (_finished == state.AllBits)
        {
            return 0;
        }

        var next = double.PositiveInfinity;
        foreach (var action in state.Updated)
        {
            if ((_finished & action.Bit) == 0)
            {
                next = Math.Min(next, action.NextTurn(this));
            }
        }

        return next;
    }

    private void React(string name)
    {
        if (_state is null)
        {
            return;
        }

        if (_state.Next(name) is { } next)
        {
            Enter(next);
        }
        else if (Transition.Find(_definition!.General, name) is not { } general)
        {
            _definition.File.Events.NoteLost(name, Machine);
        }
        else if (general != _state)
        {
            Enter(general);
        }
    }

    private void Enter(MachineState state)
    {
        if (++_changes > MostChanges - NamedChanges && GoesRound(state))
        {
            return;
        }

        var life = _life;
        Leave();
        if (life != _life)
        {
            return;
        }

        _state = state;
        _finished = 0;
        Wake();
        var visit = ++Visit;
        foreach (var action in state.Entered)
        {
            _entered++;
            Call(action, null);
            if (visit != Visit)
            {
                return;
            }
        }
    }

    private void Leave()
    {
        var isInAction = _isInAction;
        var sent = _sentInAction.Count;
        _isInAction = true;

        // An action may end the machine on its way out, which leads here again.
        var entered = (_state?.Entered).AsSpan(0, _entered);
        _entered = 0;
        foreach (var action in entered)
        {
            try
            {
                action.OnExit(this);
            }
            catch (Exception error)
            {
                LogError(error, action);
            }
        }

        // The machine is on its way already: what is sent on leaving is lost.
        _sentInAction.RemoveRange(sent, _sentInAction.Count - sent);
        _isInAction = isInAction;
    }

    /// <summary>Lets an action enter its state, or go on for so many seconds, and reacts to what it sends.</summary>
    private void Call(StateAction action, float? seconds)
    {
        var life = _life;
        var sent = _sentInAction.Count;
        _isInAction = true;
        try
        {
            if (seconds is { } time)
            {
                action.OnUpdate(this, time);
            }
            else
            {
                action.OnEnter(this);
            }
        }
        catch (Exception error)
        {
            // Finished, or it would fail again in every frame.
            Finish(action);
            LogError(error, action);
        }

        _isInAction = false;
        if (_sentInAction.Count > sent)
        {
            for (var i = sent; i < _sentInAction.Count && life == _life; i++)
            {
                React(_sentInAction[i]);
            }

            _sentInAction.RemoveRange(sent, _sentInAction.Count - sent);
        }
    }

    private bool GoesRound(MachineState state)
    {
        _round = _changes == MostChanges - NamedChanges + 1 ? state.Name : $"{_round} > {state.Name}";
        if (_changes <= MostChanges)
        {
            return false;
        }

        Log.Error($"{Name}: more than {MostChanges} changes of state at once, so the machine is stopped. It went round in {_round}");
        Enabled = false;
        return true;
    }

    private void LogError(Exception error, StateAction action) =>
        Log.Exception(error, $"{Name}, {action.Name} in state {_state?.Name}");
}

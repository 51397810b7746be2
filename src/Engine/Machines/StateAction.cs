using System.Runtime.CompilerServices;

namespace Gatehouse.Engine.Machines;

/// <summary>
/// Something that a state does. It exists once for all machines of a kind, so it keeps nothing of a single
/// one: it gets the running machine at each call. Machine files set the members marked with
/// <see cref="Scenes.FieldAttribute"/>, the container those marked with <see cref="Wiring.InjectAttribute"/>.
/// </summary>
public abstract class StateAction
{
    /// <summary>False for an action that goes on until an event leads out of its state.</summary>
    public virtual bool Finishes => true;

    /// <summary>The events that the action sends by itself. When it never finishes, its own state must wait for each, else some state.</summary>
    public virtual IEnumerable<string> SentEvents => [];

    /// <summary>What data calls the action.</summary>
    internal string Name => GetType().Name;

    /// <summary>The action's place among those of its state.</summary>
    internal int Index { get; set; }

    /// <summary>Where each machine keeps what the action remembers of it.</summary>
    internal int MemorySlot { get; set; }

    internal virtual bool HasMemory => false;

    internal ulong Bit => 1ul << Index;

    /// <summary>Says what is wrong with the action in this file, in words that follow its name.</summary>
    public virtual string? FindMistake(MachineFile file) => null;

    public virtual void OnEnter(StateMachine machine)
    {
    }

    /// <summary>Called at each update of the machine, until the action is finished.</summary>
    public virtual void OnUpdate(StateMachine machine, float seconds)
    {
    }

    /// <summary>The game's time before which <see cref="OnUpdate"/> has nothing to do. By default it is called at every update.</summary>
    public virtual double NextTurn(StateMachine machine) => 0;

    public virtual void OnExit(StateMachine machine)
    {
    }

    /// <summary>A state whose actions are all finished gets the event "FINISHED" at the next update.</summary>
    protected void Finish(StateMachine machine) => machine.Finish(this);

    /// <summary>A call that finishes the action later, and does nothing when the machine has moved on by then.</summary>
    protected Action FinishLater(StateMachine machine)
    {
        var visit = machine.Visit;
        return () =>
        {
            if (machine.Visit == visit)
            {
                machine.Finish(this);
            }
        };
    }
}

/// <summary>An action that remembers something of each machine, from entering its state until leaving it.</summary>
public abstract class StateAction<TMemory> : StateAction
    where TMemory : struct
{
    internal override bool HasMemory => true;

    protected ref TMemory Memory(StateMachine machine) =>
        ref Unsafe.As<StrongBox<TMemory>>(machine.Memories[MemorySlot] ??= new StrongBox<TMemory>()).Value;
}

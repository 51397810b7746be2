using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Machines;

/// <summary>The machines of one kind of person or thing: the main one first, then those below it.</summary>
public sealed class MachineFile
{
    internal MachineFile(EventList events) => Events = events;

    /// <summary>The file's name without folder, such as "prisoner.json".</summary>
    public required string Name { get; init; }

    public required string Kind { get; init; }

    /// <summary>The component that drives the machines.</summary>
    public required string Class { get; init; }

    /// <summary>The owner ticks the machines; else they tick themselves, also while the game is paused.</summary>
    public bool IsManualUpdate { get; init; }

    public IReadOnlyList<MachineDefinition> Machines => List;

    internal EventList Events { get; }

    internal List<MachineDefinition> List { get; } = [];
}

/// <summary>States, the actions in them and the events that lead on: everything that machines of one name share.</summary>
public sealed class MachineDefinition(string name, string tag, MachineFile file)
{
    private IComponentContext? _injectedFrom;

    public string Name { get; } = name;

    /// <summary>What the machine stands for in the life of its owner.</summary>
    public string Tag { get; } = tag;

    public MachineFile File { get; } = file;

    /// <summary>The last part of the name, by which the machine above calls this one.</summary>
    public string ShortName => Name[(Name.LastIndexOf('.') + 1)..];

    public IReadOnlyList<VariableDefinition> Variables { get; internal set; } = [];

    public IReadOnlyList<MachineState> States { get; internal set; } = [];

    public MachineState Start { get; internal set; } = MachineState.Empty;

    /// <summary>The steps that hold in every state.</summary>
    internal Transition[] General { get; set; } = [];

    internal int MemorySlots { get; set; }

    /// <summary>Gives all actions their services: once for each container, however many machines run.</summary>
    public void Inject(IComponentContext container)
    {
        if (_injectedFrom == container)
        {
            return;
        }

        _injectedFrom = container;
        foreach (var action in States.SelectMany(state => state.Actions))
        {
            container.Inject(action);
        }
    }
}

public sealed class MachineState(string name, StateAction[] actions)
{
    internal static readonly MachineState Empty = new("", []);

    public string Name { get; } = name;

    public IReadOnlyList<StateAction> Actions => actions;

    /// <summary>Some action in it goes on from update to update.</summary>
    public bool TakesTime => Updated.Length > 0;

    /// <summary>The same actions, for the machine that enters them.</summary>
    internal StateAction[] Entered => actions;

    /// <summary>The actions that want to be called at each update.</summary>
    internal StateAction[] Updated { get; } =
        [.. actions.Where(action => action.GetType().GetMethod(nameof(StateAction.OnUpdate))!.DeclaringType != typeof(StateAction))];

    /// <summary>The bits of all actions together.</summary>
    internal ulong AllBits { get; } = (1ul << actions.Length) - 1;

    internal Transition[] Transitions { get; set; } = [];

    /// <summary>The state that an event leads to from this one, leaving the general steps aside.</summary>
    public MachineState? Next(string name) => Transition.Find(Transitions, name);
}

/// <summary>An event and the state that it leads to.</summary>
internal readonly record struct Transition(string Event, MachineState Target)
{
    public static MachineState? Find(Transition[] transitions, string name)
    {
        foreach (ref readonly var transition in transitions.AsSpan())
        {
            if (transition.Event == name)
            {
                return transition.Target;
            }
        }

        return null;
    }
}

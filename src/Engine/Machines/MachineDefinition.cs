using Autofac;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Engine.Machines;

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

namespace Gatehouse.Engine.Machines;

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

/*
 * Turns the JSON of one machine file into definitions, states, actions and transitions, and checks
 * them on the way. Read first lists the machines, then fills each one in a fixed order: variables,
 * states with their actions, transitions, start state, and last the check of what can be reached.
 * A faulty part is reported and then left out or kept at its default, while a file without
 * machines throws. Sent and Awaited gather event names, which MachineFiles compares once it has
 * read the other files too.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Machines;

/// <summary>Builds the machines that one file describes. Every mistake goes into the report, the rest is built all the same.</summary>
internal sealed class MachineFileReader(SceneFiles files, ActionTypes actions, EventList events, LoadReport report)
{
    /// <summary>
    /// Each action owns one bit of a ulong, and MachineState.AllBits shifts 1 by the number of
    /// actions. The limit has to stay below 64: there the shift wraps round to 1ul &lt;&lt; 0, and
    /// the mask would be 0.
    /// </summary>
    private const int MostActions = 62;

    public LoadReport Report => report;

    /// <summary>The events that actions send by themselves, with their place where any state may wait for them.</summary>
    public List<(string Event, JToken? Place)> Sent { get; } = [];

    /// <summary>
    /// Holds the event names under "any" and "on", repeats included, also those whose target state
    /// does not exist.
    /// </summary>
    public List<(string Event, JToken Place)> Awaited { get; } = [];

    public MachineFile Read(JObject node)
    {
        CheckKeys(node, "kind", "class", "update", "machines");
        var update = Text(node, "update");
        if (update is not ("manual" or "self"))
        {
            report.Mistake(node["update"] ?? node, "\"update\" must be \"manual\" or \"self\"");
        }

        var type = Text(node, "class");
        if (files.Types.Find(type) is null)
        {
            report.Mistake(node["class"] ?? node, $"there is no component \"{type}\"." + Suggest.For(type, files.Types.Names));
        }

        var file = new MachineFile(events)
        {
            Name = Path.GetFileName(report.File),
            Kind = Text(node, "kind"),
            Class = type,
            IsManualUpdate = update == "manual",
        };
        var read = new List<Action>();
        foreach (var machine in report.ExpectObjects(node["machines"]))
        {
            var definition = new MachineDefinition(Text(machine, "machine"), machine["tag"]?.ToString() ?? "", file);
            file.List.Add(definition);
            read.Add(() => Read(machine, definition));
        }

        // MachineFiles takes the first machine as the main one of the file, so a file without any
        // can't be passed on.
        if (file.List.Count == 0)
        {
            throw new DataFileException($"{report.File}:1: \"machines\" is missing or empty");
        }

        // Actions name the other machines of the file, so all of them have to be there first.
        read.ForEach(step => step());
        return file;
    }

    /// <summary>
    /// The order matters: actions refer to variables by index, transitions point to finished state
    /// objects, and CheckStates follows the transitions from the start state.
    /// </summary>
    private void Read(JObject node, MachineDefinition machine)
    {
        CheckKeys(node, "machine", "tag", "variables", "any", "start", "states");
        // Variables of an unknown type drop out here, before any action looks up an index, so the
        // indices fit the shortened list.
        machine.Variables = [.. report.Expect<JObject>(node["variables"]).Properties().Select(ReadVariable).OfType<VariableDefinition>()];
        var nodes = report.Expect<JObject>(node["states"]);
        machine.States = [.. nodes.Properties().Select(state => new MachineState(state.Name, ReadActions(report.Expect<JObject>(state.Value), machine)))];
        var states = machine.States.ToDictionary(state => state.Name, StringComparer.Ordinal);
        machine.General = ReadTransitions(node["any"], states);
        foreach (var state in machine.States)
        {
            state.Transitions = ReadTransitions((nodes[state.Name] as JObject)?["on"], states);
        }

        var start = Text(node, "start");
        // An unknown start leaves MachineState.Empty in place, which leads nowhere. CheckStates
        // then also reports the states that could be reached only from the start.
        machine.Start = FindState(start, node["start"] ?? node, states) ?? machine.Start;
        CheckStates(machine, nodes);
    }

    /// <summary>
    /// Takes the short form "speed": "float" or the full one "speed": {"type": "float", "value":
    /// 3}. Without a readable value Start is null, and VariableDefinition.Create falls back to the
    /// type's default, or to "" for a string.
    /// </summary>
    private VariableDefinition? ReadVariable(JProperty variable)
    {
        var typeName = (variable.Value is JObject full ? full["type"] : variable.Value)?.ToString() ?? "";
        if (!MachineVariable.Types.TryGetValue(typeName, out var type))
        {
            report.Mistake(variable.Value, $"there is no type \"{typeName}\" of variables." + Suggest.For(typeName, MachineVariable.Types.Keys));
            return null;
        }

        var start = (variable.Value as JObject)?["value"];
        // A scene object is read as its path, because the owner to search from is known only when
        // Create runs for a machine.
        return new VariableDefinition(variable.Name, type, start is null ? null : ReadValue(type == typeof(SceneObject) ? typeof(string) : type, start));
    }

    private StateAction[] ReadActions(JObject state, MachineDefinition machine)
    {
        CheckKeys(state, "do", "on");
        var read = new List<StateAction>();
        foreach (var entry in report.Expect<JArray>(state["do"]))
        {
            // "Wait" gets an empty set of values, and ["Wait", {"seconds": 2}] brings its own. An
            // array of another length stays whole as the name and fails the test for a string; a
            // pair whose second part is no object fails with null values.
            var (name, values) = entry is JArray { Count: 2 } pair ? (pair[0], pair[1] as JObject) : (entry, new JObject());
            if (name.Type != JTokenType.String || values is null)
            {
                report.Mistake(entry, "an action is written \"Name\", or [\"Name\", {its values}]");
            }
            else if (read.Count == MostActions)
            {
                report.Mistake(entry, $"a state can't have more than {MostActions} actions");
            }
            else if (ReadAction(name, values, machine) is { } action)
            {
                // Counts the actions kept, not the entries in the file, so that the bits have no
                // gap. If the second of three entries is unknown, the others get 0 and 1, which
                // matches AllBits = 3.
                action.Index = read.Count;
                read.Add(action);
            }
        }

        return [.. read];
    }

    private StateAction? ReadAction(JToken place, JObject values, MachineDefinition machine)
    {
        var name = place.ToString();
        if (actions.Find(name) is not { } type)
        {
            report.Mistake(place, $"there is no action \"{name}\"." + Suggest.For(name, actions.Names));
            return null;
        }

        var action = (StateAction)Activator.CreateInstance(type)!;
        // The counter runs through all states of the machine, so no two of its actions share a
        // slot in the machine's memories. Actions without memory get -1 and use up no slot.
        action.MemorySlot = action.HasMemory ? machine.MemorySlots++ : -1;
        foreach (var (key, value) in values)
        {
            if (ComponentFields.Find(type, key) is not { } field)
            {
                report.Mistake(value, $"{name} has no value \"{key}\"." + Suggest.For(key, ComponentFields.Of(type).Select(f => f.Name)));
            }
            else if (ReadField(field.Type, value!, machine) is { } read)
            {
                // Written only when a value came back, so after an unreadable one the field keeps
                // the default from its class.
                field.Write(action, read);
            }
        }

        // Has to follow the loop, since the answer can depend on the fields: TimedAction, for one,
        // looks at Seconds and Max. The action is kept even with a mistake.
        if (action.FindMistake(machine.File) is { } mistake)
        {
            report.Mistake(place, $"{name} {mistake}");
        }

        NoteSent(action, place);
        return action;
    }

    /// <summary>
    /// An action that never finishes is noted without a place. CheckEndless already holds its
    /// events against its own state, and MachineFiles skips entries without a place, so nothing is
    /// reported twice.
    /// </summary>
    private void NoteSent(StateAction action, JToken place) =>
        Sent.AddRange(action.SentEvents.Where(sent => sent.Length > 0).Select(sent => (sent, action.Finishes ? place : null)));

    private object? ReadField(Type type, JToken value, MachineDefinition machine)
    {
        if (!type.IsAssignableTo(typeof(IParameter)))
        {
            return ReadValue(type, value);
        }

        var parameter = (IParameter)Activator.CreateInstance(type)!;
        // "$speed" names a variable, while a lone "$" is read as an ordinary value. Fields that
        // are no IParameter have returned above, so a "$" has no special meaning in them.
        if (value.Type == JTokenType.String && (string)value! is { Length: > 1 } text && text[0] == '$')
        {
            var index = FindVariable(text, parameter.ValueType, value, machine);
            return index < 0 ? null : parameter.FromVariable(index);
        }

        var constant = parameter.ValueType == typeof(SceneObject) ? typeof(string) : parameter.ValueType;
        return ReadValue(constant, value) is { } read ? parameter.FromValue(read) : null;
    }

    /// <summary>
    /// Gives the index in machine.Variables, or -1 after reporting. The types must be equal, so an
    /// int variable does not fit a float parameter: Parameter casts the variable to
    /// MachineVariable&lt;T&gt; when the machine runs, and that cast would fail.
    /// </summary>
    private int FindVariable(string reference, Type type, JToken place, MachineDefinition machine)
    {
        var name = reference[1..];
        var index = machine.Variables.ToList().FindIndex(variable => variable.Name == name);
        if (index < 0)
        {
            report.Mistake(place, $"{machine.Name} has no variable \"{name}\"." + Suggest.For(name, machine.Variables.Select(variable => variable.Name)));
        }
        else if (machine.Variables[index].Type != type)
        {
            report.Mistake(place, $"the variable \"{name}\" is of another type than this value");
            return -1;
        }

        return index;
    }

    /// <summary>
    /// Null means that the value was reported as unreadable, or that the data itself gave null.
    /// Callers treat both as no value.
    /// </summary>
    private object? ReadValue(Type type, JToken value)
    {
        try
        {
            return value.ToObject(type, files.Serializer);
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or InvalidCastException or OverflowException)
        {
            report.Mistake(value, $"{value.ToString(Formatting.None)} can't be read as {SceneFileReader.Describe(type)}");
            return null;
        }
    }

    private Transition[] ReadTransitions(JToken? node, Dictionary<string, MachineState> states)
    {
        var transitions = new List<Transition>();
        foreach (var (name, value) in report.Expect<JObject>(node))
        {
            // Noted before the target is looked up, so a wrong state name does not also make the
            // event look like one that nobody waits for.
            Awaited.Add((name, value!));
            if (FindState(value!.ToString(), value, states) is { } target)
            {
                // Interning gives equal names one string object, shared with literals in code, so
                // the comparison in Transition.Find can succeed on the reference alone.
                transitions.Add(new Transition(string.Intern(name), target));
            }
        }

        return [.. transitions];
    }

    private MachineState? FindState(string name, JToken place, Dictionary<string, MachineState> states)
    {
        if (!states.TryGetValue(name, out var state))
        {
            report.Mistake(place, $"there is no state \"{name}\"." + Suggest.For(name, states.Keys));
        }

        return state;
    }

    private void CheckStates(MachineDefinition machine, JObject nodes)
    {
        var reached = new HashSet<MachineState>();
        // The targets of the general steps count as reached from the outset, because those steps
        // hold in every state.
        var next = new Stack<MachineState>(machine.General.Select(step => step.Target).Append(machine.Start));
        while (next.TryPop(out var state))
        {
            // Add returns false for a state seen before, which ends the walk where transitions
            // form a circle.
            if (reached.Add(state))
            {
                Array.ForEach(state.Transitions, step => next.Push(step.Target));
            }
        }

        foreach (var state in machine.States)
        {
            if (!reached.Contains(state))
            {
                report.Mistake(nodes[state.Name], $"no event leads to the state \"{state.Name}\"");
            }

            foreach (var endless in state.Actions.Where(action => !action.Finishes))
            {
                CheckEndless(endless, state, machine, nodes[state.Name]!);
            }
        }
    }

    /// <summary>A machine would stand still for ever if its state took no answer of an action that never finishes.</summary>
    private void CheckEndless(StateAction action, MachineState state, MachineDefinition machine, JToken place)
    {
        // Looks only at the state's own transitions, so a general step for the same event is not
        // reported here.
        if (state.Next(StateMachine.FinishedEvent) is not null)
        {
            report.Mistake(place, $"\"{state.Name}\" waits for {StateMachine.FinishedEvent}, but {action.Name} never finishes");
        }

        foreach (var sent in action.SentEvents)
        {
            // Either an own transition or a general one is enough. A state with Timeout is
            // reported when neither its "on" nor the machine's "any" has "TIMEOUT".
            if (sent.Length > 0 && state.Next(sent) is null && Transition.Find(machine.General, sent) is null)
            {
                var awaited = state.Transitions.Concat(machine.General).Select(step => step.Event);
                report.Mistake(place, $"\"{state.Name}\" does not wait for \"{sent}\", which {action.Name} sends." + Suggest.For(sent, awaited));
            }
        }
    }

    /// <summary>
    /// A missing key and a value that is no string are both reported and give "", so that reading
    /// can go on.
    /// </summary>
    private string Text(JObject node, string key)
    {
        if (node[key] is { Type: JTokenType.String } value)
        {
            return (string)value!;
        }

        report.Mistake(node, $"\"{key}\" is missing");
        return "";
    }

    private void CheckKeys(JObject node, params string[] known)
    {
        foreach (var (key, value) in node)
        {
            // "comment" is let through in each object checked here, so data can carry notes.
            if (key != "comment" && !known.Contains(key))
            {
                report.Mistake(value, $"there is no \"{key}\" here." + Suggest.For(key, known));
            }
        }
    }
}

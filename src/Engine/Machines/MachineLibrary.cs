using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines;

/// <summary>All machines of content/machines and content/tutorials. They are read when the first one is wanted.</summary>
public sealed class MachineLibrary
{
    private static readonly string[] Folders = ["machines", "tutorials"];

    private readonly Lazy<MachineFiles> _files;
    private readonly HashSet<string> _missing = new(StringComparer.Ordinal);

    public MachineLibrary(SceneFiles files, ActionTypes actions) => _files = new(() => new MachineFiles(files, actions, Folders.SelectMany(folder =>
        files.Content.Names(folder, ".json").Select(name => $"{folder}/{name}.json"))));

    public IEnumerable<MachineFile> Files => _files.Value.Files.Values;

    /// <summary>The machine of that name, such as "Prisoner.Main". One that no file has is reported once.</summary>
    public MachineDefinition? Find(string name)
    {
        var machines = _files.Value.Machines;
        if (machines.TryGetValue(name, out var machine))
        {
            return machine;
        }

        if (_missing.Add(name))
        {
            Log.Error($"There is no state machine \"{name}\"." + Suggest.For(name, machines.Keys));
        }

        return null;
    }

    /// <summary>The machines of one kind, by the name of their file, such as "prisoner.json".</summary>
    public MachineFile? FindFile(string name)
    {
        var files = _files.Value.Files;
        if (files.TryGetValue(name, out var file))
        {
            return file;
        }

        if (_missing.Add(name))
        {
            Log.Error($"There is no file \"{name}\" of state machines." + Suggest.For(name, files.Keys));
        }

        return null;
    }

    /// <summary>An event that the present state does not wait for is lost. One that no machine knows is reported once.</summary>
    internal void NoteLostEvent(string name, StateMachine machine)
    {
        if (_files.Value.Events.Add(name))
        {
            Log.Warning($"{machine.Machine} got the event \"{name}\", which no state machine knows");
        }
    }
}

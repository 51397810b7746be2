using Gatehouse.Engine.Files;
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

    public IEnumerable<MachineFile> Files => _files.Value.Files;

    /// <summary>What is wrong in the files, each with its place.</summary>
    public IEnumerable<string> Mistakes => _files.Value.Mistakes;

    /// <summary>Reads all machines, so that nobody waits for them later. Any thread may do that.</summary>
    public void ReadAhead() => _ = _files.Value;

    /// <summary>The machine of a name such as "Prisoner.Main", or the main one of a file such as "prisoner.json".</summary>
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
}

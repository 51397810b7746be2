/*
 * Reads each named file with a reader and report of its own, then compares events across all of
 * them. A file that throws DataFileException is logged and its reader dropped, so its events and
 * mistakes count nowhere. The reports are written last, because the comparison still adds to them.
 */
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Machines;

/// <summary>All machine files together: what they hold, and what was wrong in them.</summary>
internal sealed class MachineFiles
{
    private readonly List<MachineFileReader> _readers = [];
    /// <summary>
    /// One list is shared by all files, so names added at the end of CheckEvents reach each
    /// MachineFile.
    /// </summary>
    private readonly EventList _events;

    public MachineFiles(SceneFiles files, ActionTypes actions, IEnumerable<string> names)
    {
        _events = new EventList(files.Content);
        foreach (var name in names)
        {
            try
            {
                var reader = new MachineFileReader(files, actions, _events, new LoadReport(name));
                Add(reader.Read(DataFile.Read(files.Content, name)), reader.Report);
                _readers.Add(reader);
            }
            catch (DataFileException error)
            {
                Log.Error(error.Message);
            }
        }

        CheckEvents();
        _readers.ForEach(reader => reader.Report.WriteToLog());
    }

    public List<MachineFile> Files { get; } = [];

    /// <summary>Every machine by its name, and the main one of each file by the file's name.</summary>
    public Dictionary<string, MachineDefinition> Machines { get; } = new(StringComparer.Ordinal);

    public IEnumerable<string> Mistakes => _readers.SelectMany(reader => reader.Report.Mistakes);

    private void Add(MachineFile file, LoadReport report)
    {
        Files.Add(file);
        // "prisoner.json" with two machines gives three entries, the file's name leading to the
        // first machine. When a name is taken, the earlier machine keeps it.
        foreach (var (name, machine) in file.Machines.Select(machine => (machine.Name, machine)).Append((file.Name, file.Machines[0])))
        {
            if (!Machines.TryAdd(name, machine))
            {
                report.Mistake(1, $"there is a machine \"{name}\" already");
            }
        }
    }

    /// <summary>Compares the events that are sent with those that states wait for.</summary>
    private void CheckEvents()
    {
        var awaited = _readers.SelectMany(reader => reader.Awaited).Select(use => use.Event).ToHashSet();
        var sent = _readers.SelectMany(reader => reader.Sent).Select(use => use.Event).ToHashSet();
        foreach (var reader in _readers)
        {
            foreach (var (name, place) in reader.Awaited)
            {
                // An entry of the list that ends in "/" covers what follows it: "door/" lets
                // "door/open" pass.
                if (!sent.Contains(name) && !_events.Contains(name))
                {
                    reader.Report.Mistake(place, $"nothing sends the event \"{name}\"." + Suggest.For(name, sent.Concat(_events.Names)));
                }
            }

            foreach (var (name, place) in reader.Sent)
            {
                if (place is not null && !awaited.Contains(name))
                {
                    reader.Report.Mistake(place, $"no state waits for the event \"{name}\"." + Suggest.For(name, awaited));
                }
            }
        }

        // Lets NoteLost stay silent about events that some machine knows. Done before the loops
        // above, it would make every awaited event pass as sent.
        foreach (var name in awaited)
        {
            _events.Add(name);
        }
    }
}

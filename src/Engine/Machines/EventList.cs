using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Machines;

/// <summary>The events that the game itself sends, as content/machines/events.txt lists them.</summary>
internal sealed class EventList
{
    private const string FileName = "machines/events.txt";

    private readonly HashSet<string> _names = new(StringComparer.Ordinal) { StateMachine.FinishedEvent };

    public EventList(ContentFolder content)
    {
        foreach (var line in content.ReadList(FileName))
        {
            _names.Add(line.Split(' ', 2)[0]);
        }
    }

    public IEnumerable<string> Names => _names;

    /// <summary>Whether the event is in the list, or begins with an entry that ends in "/".</summary>
    public bool Contains(string name)
    {
        if (_names.Contains(name))
        {
            return true;
        }

        for (var slash = name.IndexOf('/', StringComparison.Ordinal); slash >= 0; slash = name.IndexOf('/', slash + 1))
        {
            if (_names.Contains(name[..(slash + 1)]))
            {
                return true;
            }
        }

        return false;
    }

    public void Add(string name) => _names.Add(name);

    /// <summary>An event that the present state does not wait for is lost. One that no machine knows is reported once.</summary>
    public void NoteLost(string name, string machine)
    {
        if (!Contains(name))
        {
            Log.Warning($"{machine} got the event \"{name}\", which no state machine knows");
            Add(name);
        }
    }
}

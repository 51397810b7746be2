using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Drawing;

/// <summary>The text files of one folder of the game's content, each read when somebody first asks for it. Any thread may ask.</summary>
/// <param name="content">The game's data.</param>
/// <param name="folder">The folder that holds the files.</param>
/// <param name="kind">What messages call one of them.</param>
public abstract class TextLibrary<T>(ContentFolder content, string folder, string kind)
    where T : class
{
    private const string Ending = ".txt";

    private readonly Dictionary<string, T?> _known = new(StringComparer.Ordinal);
    private readonly Lock _gate = new();

    public virtual IEnumerable<string> Names => content.Names(folder, Ending);

    public bool Has(string name) => File.Exists(content.PathOf(FileOf(name)));

    /// <summary>What the file says, or none; a name without a file and every mistake in the file are logged once.</summary>
    public T? Find(string name)
    {
        lock (_gate)
        {
            if (!_known.TryGetValue(name, out var found))
            {
                // A file that uses itself, over others or at once, finds none here.
                _known[name] = null;
                var report = ReportOf(name);
                _known[name] = found = Read(name, report);
                report.WriteToLog();
                if (found is null)
                {
                    Log.Error($"There is no {kind} \"{name}\".{Suggest.For(name, Names)}");
                }
            }

            return found;
        }
    }

    /// <summary>Reads the file anew and reports its mistakes.</summary>
    public T? Read(string name, LoadReport report) => LinesOf(name) is { } lines ? Read(name, lines, report) : null;

    protected abstract T Read(string name, IEnumerable<string> lines, LoadReport report);

    protected IEnumerable<string>? LinesOf(string name) => Has(name) ? File.ReadLines(content.PathOf(FileOf(name))) : null;

    protected LoadReport ReportOf(string name) => new(FileOf(name));

    private string FileOf(string name) => $"{folder}/{name}{Ending}";
}

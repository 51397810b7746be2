using Gatehouse.Engine.Logging;
using Newtonsoft.Json;

namespace Gatehouse.Engine.Scenes;

/// <summary>What was wrong in a data file, each mistake with its place: <c>file:line: what is wrong</c>.</summary>
public sealed class LoadReport(string file)
{
    private readonly List<string> _mistakes = [];
    private readonly SortedSet<string> _toCome = new(StringComparer.Ordinal);

    public string File { get; } = file;

    public IReadOnlyList<string> Mistakes => _mistakes;

    /// <summary>Components and actions that the data names and the program does not have yet.</summary>
    public IReadOnlyCollection<string> ToCome => _toCome;

    public void Mistake(IJsonLineInfo? place, string message) =>
        Mistake(place?.HasLineInfo() == true ? place.LineNumber : 1, message);

    public void Mistake(int line, string message) => _mistakes.Add($"{File}:{line}: {message}");

    public void StillToCome(string name) => _toCome.Add(name);

    public void WriteToLog()
    {
        foreach (var mistake in _mistakes)
        {
            Log.Error(mistake);
        }

        if (_toCome.Count > 0)
        {
            Log.Info($"{File}: still to come: {string.Join(", ", _toCome)}");
        }
    }
}

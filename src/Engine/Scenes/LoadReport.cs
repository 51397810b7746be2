using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>What was wrong in a data file, each mistake with its place: <c>file:line: what is wrong</c>.</summary>
public sealed class LoadReport(string file)
{
    private readonly List<(string File, int Line, string Message)> _mistakes = [];
    private readonly SortedSet<string> _toCome = new(StringComparer.Ordinal);

    public string File { get; } = file;

    /// <summary>In the order in which they stand in the files.</summary>
    public IReadOnlyList<string> Mistakes =>
    [
        .. _mistakes.OrderBy(mistake => mistake.File, StringComparer.Ordinal).ThenBy(mistake => mistake.Line)
            .Select(mistake => $"{mistake.File}:{mistake.Line}: {mistake.Message}").Distinct(),
    ];

    /// <summary>Components and actions that the data names and the program does not have yet.</summary>
    public IReadOnlyCollection<string> ToCome => _toCome;

    /// <summary>Reports a mistake at a value, which may stand in another file, such as the prefab that this one uses.</summary>
    public void Mistake(IJsonLineInfo? place, string message)
    {
        var file = (place as JToken)?.Root.Annotation<DataFileName>()?.Name ?? File;
        _mistakes.Add((file, place?.HasLineInfo() == true ? place.LineNumber : 1, message));
    }

    public void Mistake(int line, string message) => _mistakes.Add((File, line, message));

    public void StillToCome(string name) => _toCome.Add(name);

    public void WriteToLog()
    {
        foreach (var mistake in Mistakes)
        {
            Log.Error(mistake);
        }

        if (_toCome.Count > 0)
        {
            Log.Info($"{File}: still to come: {string.Join(", ", _toCome)}");
        }
    }
}

using Gatehouse.Engine.Logging;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Files;

/// <summary>What was wrong in a data file, each mistake with its place: <c>file:line: what is wrong</c>.</summary>
public sealed class LoadReport(string file)
{
    private readonly List<(string File, int Line, string Message)> _mistakes = [];

    public string File { get; } = file;

    /// <summary>In the order in which they stand in the files.</summary>
    public IReadOnlyList<string> Mistakes =>
    [
        .. _mistakes.OrderBy(mistake => mistake.File, StringComparer.Ordinal).ThenBy(mistake => mistake.Line)
            .Select(mistake => $"{mistake.File}:{mistake.Line}: {mistake.Message}").Distinct(),
    ];

    /// <summary>Reports a mistake at a value, which may stand in another file, such as the prefab that this one uses.</summary>
    public void Mistake(IJsonLineInfo? place, string message)
    {
        var file = (place as JToken)?.Root.Annotation<DataFileName>()?.Name ?? File;
        _mistakes.Add((file, place?.HasLineInfo() == true ? place.LineNumber : 1, message));
    }

    public void Mistake(int line, string message) => _mistakes.Add((File, line, message));

    /// <summary>A list or an object, which may be missing. Anything else in its place is a mistake, and counts as an empty one.</summary>
    public T Expect<T>(JToken? value)
        where T : JContainer, new()
    {
        if (value is not (null or T))
        {
            Mistake(value, $"{(typeof(T) == typeof(JArray) ? "a list in brackets" : "an object in braces")} is expected here, not {value.Type}");
        }

        return value as T ?? new T();
    }

    /// <summary>The objects in a list, which may be missing. What else stands there is a mistake.</summary>
    public IEnumerable<JObject> ExpectObjects(JToken? list) => Expect<JArray>(list).Where(item => Expect<JObject>(item) == item).Cast<JObject>();

    public void WriteToLog()
    {
        foreach (var mistake in Mistakes)
        {
            Log.Error(mistake);
        }
    }
}

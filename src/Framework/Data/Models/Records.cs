using Gatehouse.Framework.Data.Json;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Models;

/// <summary>
/// Records of one kind by their ids. Texts are merged into it: a record that is there is filled in place, so that whoever
/// holds it sees the change.
/// </summary>
/// <param name="onMissing">Hears of an id that was looked for in vain.</param>
public sealed class Records<T>(Action<string>? onMissing = null) : Dictionary<string, T>, IRecords
    where T : class
{
    public T? Find(string id)
    {
        if (!TryGetValue(id, out var record))
        {
            onMissing?.Invoke(id);
        }

        return record;
    }

    void IRecords.Merge(JsonReader reader, JsonSerializer serializer, JsonSystem json)
    {
        if (serializer.Deserialize<Dictionary<string, T>>(reader) is { } incoming)
        {
            json.PopulateDictionary(this, incoming);
        }
    }
}

internal interface IRecords
{
    void Merge(JsonReader reader, JsonSerializer serializer, JsonSystem json);
}

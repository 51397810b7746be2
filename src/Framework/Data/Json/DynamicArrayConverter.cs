/*
 * Turns a JSON array into a DynamicArray and back, leaving the kind of each element to the reader.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Data.Json;

internal sealed class DynamicArrayConverter : JsonConverter<DynamicArray>
{
    /// <summary>
    /// JSON null gives null. Without a declared element type, whole numbers normally arrive as
    /// long, not int.
    /// </summary>
    public override DynamicArray? ReadJson(JsonReader reader, Type objectType, DynamicArray? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        serializer.Deserialize<object?[]>(reader) is { } values ? new DynamicArray(values) : null;

    public override void WriteJson(JsonWriter writer, DynamicArray? value, JsonSerializer serializer)
    {
        var values = new JArray();
        // For null the comparison is false, so an empty array is written.
        for (var i = 0; i < value?.Length; i++)
        {
            values.Add(new JValue(value[i]));
        }

        values.WriteTo(writer);
    }
}

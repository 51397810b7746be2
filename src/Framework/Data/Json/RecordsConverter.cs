/*
 * Leaves reading to the record collection itself, which merges the JSON into what it already
 * holds.
 */
using Gatehouse.Framework.Data.Models;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Json;

internal sealed class RecordsConverter(JsonSystem json) : JsonConverter
{
    /// <summary>
    /// Makes Json.NET write these types in its usual way, without calling WriteJson.
    /// </summary>
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => typeof(IRecords).IsAssignableFrom(objectType);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // Needs an existing object: deserializing such a type on its own, or into a member that is
        // null, throws.
        var records = (IRecords)(existingValue ?? throw new JsonSerializationException($"{objectType} is filled in place only"));
        records.Merge(reader, serializer, json);
        return records;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}

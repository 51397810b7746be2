using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Data.Json;

public interface IJsonCreationConverter<T>
{
    JsonConverter Converter { get; }

    T Create(Type objectType, JObject jObject);
}

/// <summary>Reads records that are declared by an interface or a base class: a derived converter says what to make.</summary>
public abstract class JsonCreationConverter<T> : JsonConverter, IJsonCreationConverter<T>
    where T : class
{
    public JsonConverter Converter => this;

    /// <summary>Makes the empty record that the object is then read into.</summary>
    public abstract T Create(Type objectType, JObject jObject);

    public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(objectType);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
        {
            return null;
        }

        var source = JObject.Load(reader);
        var target = Create(objectType, source);
        using var members = source.CreateReader();
        serializer.Populate(members, target);
        return target;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        (value is null ? JValue.CreateNull() : JToken.FromObject(value)).WriteTo(writer);
}

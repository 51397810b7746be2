/*
 * Writes vectors as JSON objects with lower-case keys, such as {"x":1.0,"y":2.0}, one converter
 * for each vector type. Both send their tokens straight to the writer, without a tree in between,
 * and share WriteComponent for each name and value.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Writes nothing but the components. To read them back needs no help.</summary>
internal sealed class Vector2Converter : JsonConverter<Vector2>
{
    /// <summary>
    /// False makes Json.NET read the type in its default way. That matches names without regard to
    /// case when no exact match is found, so "x" still finds X.
    /// </summary>
    public override bool CanRead => false;

    public override Vector2 ReadJson(JsonReader reader, Type objectType, Vector2 existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");

    public override void WriteJson(JsonWriter writer, Vector2 value, JsonSerializer serializer)
    {
        writer.WriteStartObject();
        writer.WriteComponent("x", value.X);
        writer.WriteComponent("y", value.Y);
        writer.WriteEndObject();
    }
}

/// <inheritdoc cref="Vector2Converter"/>
internal sealed class Vector3Converter : JsonConverter<Vector3>
{
    public override bool CanRead => false;

    public override Vector3 ReadJson(JsonReader reader, Type objectType, Vector3 existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");

    public override void WriteJson(JsonWriter writer, Vector3 value, JsonSerializer serializer)
    {
        // The components must come between the start and the end of the object, for a property
        // name is valid only inside one.
        writer.WriteStartObject();
        writer.WriteComponent("x", value.X);
        writer.WriteComponent("y", value.Y);
        writer.WriteComponent("z", value.Z);
        writer.WriteEndObject();
    }
}

internal static class VectorWriting
{
    /// <summary>
    /// The name has to go first, since the writer ties a value to the property name before it. Call
    /// it only while an object is open.
    /// </summary>
    public static void WriteComponent(this JsonWriter writer, string name, float value)
    {
        writer.WritePropertyName(name);
        writer.WriteValue(value);
    }
}

/*
 * Writes a Vector2 or Vector3 as a JSON object of its components, built as a small tree first and
 * then copied to the writer.
 */
using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Writes nothing but the components. To read them back needs no help.</summary>
internal sealed class VectorConverter : JsonConverter
{
    public override bool CanRead => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(Vector2) || objectType == typeof(Vector3);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        // Whatever is not a Vector3 is cast to Vector2, which holds only because CanConvert admits
        // these two types. A third type let in there needs its own branch here.
        var components = value is Vector3 point
            ? new JObject { ["x"] = point.X, ["y"] = point.Y, ["z"] = point.Z }
            : new JObject { ["x"] = ((Vector2)value!).X, ["y"] = ((Vector2)value).Y };
        components.WriteTo(writer);
    }
}

/*
 * Turns the engine's small values into JSON and back through a list of converters that a
 * serializer takes as a whole, as that of SettingsFile does. Values made of several numbers share
 * one generic converter, which gets a count, a function that makes the value and one that takes it
 * apart. Input of the wrong shape mostly throws, so that the serializer's error handling can
 * report it and leave the member at its default.
 */
using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;

namespace Gatehouse.Engine.Scenes;

/// <summary>Reads and writes the engine's small values as data files have them.</summary>
public static class ValueConverters
{
    public static IList<JsonConverter> All { get; } =
    [
        new Numbers<Margins>(4, n => new Margins(n[0], n[1], n[2], n[3]), m => [m.Left, m.Top, m.Right, m.Bottom]),
        new Numbers<Area>(4, ReadArea, a => [a.Left, a.Bottom, a.Right, a.Top]),
        new Numbers<Vector2>(2, n => new Vector2(n[0], n[1]), v => [v.X, v.Y]),
        new Numbers<Vector3>(3, n => new Vector3(n[0], n[1], n[2]), v => [v.X, v.Y, v.Z]),
        new Numbers<Quaternion>(3, n => Angles.ToRotation(new Vector3(n[0], n[1], n[2])), r =>
        {
            // Rotations stand in files as three angles, not as the four parts of a quaternion,
            // hence the count of 3.
            var angles = Angles.FromRotation(r);
            return [angles.X, angles.Y, angles.Z];
        }),
        new ColorConverter(),
        new WholeNumberConverter(),
        new Newtonsoft.Json.Converters.StringEnumConverter(),
    ];

    /// <summary>
    /// Both comparisons are strict, so an area without width or height is refused. That also rules
    /// out the single-number form: 2 becomes [2, 2, 2, 2], and 2 &lt; 2 fails.
    /// </summary>
    private static Area ReadArea(float[] n) => n[0] < n[2] && n[1] < n[3]
        ? Area.Between(new Vector2(n[0], n[1]), new Vector2(n[2], n[3]))
        : throw new JsonSerializationException("the low corner comes first");

    /// <summary>
    /// The arrays from take must have count entries in the order that make expects, or written
    /// values can't be read back.
    /// </summary>
    private sealed class Numbers<T>(int count, Func<float[], T> make, Func<T, float[]> take) : JsonConverter<T>
        where T : struct
    {
        public override T ReadJson(JsonReader reader, Type objectType, T existingValue, bool hasExistingValue, JsonSerializer serializer)
        {
            // One number holds for all of them, as in a scale of 2.
            if (reader.TokenType is JsonToken.Integer or JsonToken.Float)
            {
                var number = Convert.ToSingle(reader.Value, CultureInfo.InvariantCulture);
                return make([.. Enumerable.Repeat(number, count)]);
            }

            // A null in the file gives a null array, whose length matches no count, so it throws
            // like a list of the wrong length.
            var numbers = serializer.Deserialize<float[]>(reader);
            return numbers?.Length == count
                ? make(numbers)
                : throw new JsonSerializationException($"{count} numbers are expected");
        }

        public override void WriteJson(JsonWriter writer, T value, JsonSerializer serializer) =>
            serializer.Serialize(writer, take(value));
    }

    private sealed class ColorConverter : JsonConverter<Color>
    {
        public override Color ReadJson(JsonReader reader, Type objectType, Color existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            Color.Parse(reader.Value as string ?? "");

        public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) =>
            writer.WriteValue(value.ToString());
    }

    /// <summary>Refuses fractions, which would be rounded without a word.</summary>
    private sealed class WholeNumberConverter : JsonConverter<int>
    {
        public override bool CanWrite => false;

        /// <summary>
        /// The token decides, not the value: 2.0 is refused just as 2.5 is. An integer beyond int's
        /// range, such as 3000000000, throws an OverflowException instead of wrapping.
        /// </summary>
        public override int ReadJson(JsonReader reader, Type objectType, int existingValue, bool hasExistingValue, JsonSerializer serializer) =>
            reader.TokenType == JsonToken.Integer
                ? Convert.ToInt32(reader.Value, CultureInfo.InvariantCulture)
                : throw new JsonSerializationException($"{reader.Value} is no whole number");

        public override void WriteJson(JsonWriter writer, int value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}

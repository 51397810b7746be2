/*
 * Reads and writes dates in JSON as whole seconds counted from 1 January 1970. ReadJson turns down
 * whatever would not fit a DateTime, and its errors go through Mistake, which adds the JSON path.
 * No time zone is converted on either way, so a date read back has an unspecified Kind.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Dates travel as whole seconds since 1970, whatever time zone they are meant in.</summary>
internal sealed class UnixDateTimeConverter : DateTimeConverterBase
{
    /// <summary>
    /// With FirstSecond and LastSecond as bounds, AddSeconds in ReadJson can't leave the range of
    /// DateTime.
    /// </summary>
    private static readonly long FirstSecond = DateTimeOffset.MinValue.ToUnixTimeSeconds();
    private static readonly long LastSecond = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null && Nullable.GetUnderlyingType(objectType) is not null)
        {
            return null;
        }

        if (reader.TokenType != JsonToken.Integer)
        {
            throw Mistake($"Unexpected token parsing date. Expected Integer, got {reader.TokenType}.", reader);
        }

        // An integer too big for a long arrives as another type and fails the first test. 86400
        // gives 2 January 1970.
        return reader.Value is long seconds && seconds >= FirstSecond && seconds <= LastSecond
            ? new DateTime(1970, 1, 1).AddSeconds(seconds)
            : throw Mistake($"{reader.Value} is no date in seconds.", reader);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not DateTime date)
        {
            throw new JsonSerializationException("Expected date object value.");
        }

        // A date that nobody has set is as good as the first there is.
        var sinceEpoch = date == default ? TimeSpan.Zero : date - new DateTime(1970, 1, 1);
        if (sinceEpoch < TimeSpan.Zero)
        {
            throw new ArgumentOutOfRangeException(nameof(value), "Unix epoc starts January 1st, 1970");
        }

        // The cast drops the fraction: 1.9 seconds are written as 1.
        writer.WriteValue((long)sinceEpoch.TotalSeconds);
    }

    private static JsonSerializationException Mistake(string message, JsonReader reader) => new($"{message} Path '{reader.Path}'.");
}

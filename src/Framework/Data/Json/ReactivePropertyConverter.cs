/*
 * Lets a model hold observable values while its JSON shows only the bare value. The generic base
 * does the work, and the closed types below give the resolver concrete converters to match against
 * a member's type.
 */
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Writes an observable value as the plain value, and reads it into the property that its observers know.</summary>
internal abstract class ReactivePropertyConverter<T> : JsonConverter<ReactiveProperty<T>>
{
    public override ReactiveProperty<T> ReadJson(JsonReader reader, Type objectType, ReactiveProperty<T>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var value = serializer.Deserialize<T>(reader)!;
        if (existingValue is null)
        {
            return new ReactiveProperty<T>(value);
        }

        // Assigning keeps the instance and its subscriptions. Going from 3 to 5 notifies
        // observers; 5 to 5 doesn't, as equal values are skipped.
        existingValue.Value = value;
        return existingValue;
    }

    public override void WriteJson(JsonWriter writer, ReactiveProperty<T>? value, JsonSerializer serializer) =>
        writer.WriteValue(value is null ? null : value.Value);
}

internal sealed class IntReactivePropertyConverter : ReactivePropertyConverter<int>;

internal sealed class StringReactivePropertyConverter : ReactivePropertyConverter<string>;

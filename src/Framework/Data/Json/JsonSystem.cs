using Gatehouse.Engine.Files;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using ErrorEventArgs = Newtonsoft.Json.Serialization.ErrorEventArgs;

namespace Gatehouse.Framework.Data.Json;

/// <summary>Reads and writes every text that fills a model. Errors of a text reach the caller.</summary>
public sealed class JsonSystem
{
    private readonly JsonSerializerSettings _settings;
    private readonly JsonSerializerSettings _incoming;
    private readonly JsonSerializerSettings _refill;

    public JsonSystem()
    {
        JsonConverter[] converters =
        [
            new DynamicArrayConverter(),
            new RecordsConverter(this),
            new UnixDateTimeConverter(),
            new VectorConverter(),
            new IntReactivePropertyConverter(),
            new StringReactivePropertyConverter(),
        ];

        // A text that looks like a date is still a text: dates travel as whole seconds.
        _settings = new JsonSerializerSettings
        {
            ContractResolver = new RecordResolver(converters, replaceLists: false),
            DateParseHandling = DateParseHandling.None,
        };
        _incoming = new JsonSerializerSettings(_settings) { NullValueHandling = NullValueHandling.Ignore };
        _refill = new JsonSerializerSettings(_settings) { ContractResolver = new RecordResolver(converters, replaceLists: true) };
    }

    /// <returns>None when the text is empty or null.</returns>
    public T? DeserializeObject<T>(string rawData) => JsonConvert.DeserializeObject<T>(rawData, _settings);

    public object? DeserializeObject(Type type, string rawData) => JsonConvert.DeserializeObject(rawData, type, _settings);

    /// <summary>Fills an object that exists. Members absent from the text keep their values, lists grow.</summary>
    public void PopulateObject(string rawData, object target) => JsonConvert.PopulateObject(rawData, target, _settings);

    /// <summary>The same for what people write: members that have no place are told with their line, and left out.</summary>
    public void PopulateObject(string rawData, object target, Action<string> onUnknownMember)
    {
        var settings = new JsonSerializerSettings(_settings) { MissingMemberHandling = MissingMemberHandling.Error, Error = SkipUnknownMember };
        JsonConvert.PopulateObject(rawData, target, settings);

        void SkipUnknownMember(object? sender, ErrorEventArgs error)
        {
            // Any other mistake is told of each object around it, too.
            if (error is { CurrentObject: { } record, ErrorContext: { Member: string name, Error: JsonSerializationException mistake } context }
                && context.OriginalObject == record
                && _settings.ContractResolver!.ResolveContract(record.GetType()) is JsonObjectContract { Properties: var known }
                && known.GetClosestMatchProperty(name) is null)
            {
                context.Handled = true;
                onUnknownMember($"{mistake.LineNumber}: \"{context.Path}\" has no place.{Suggest.For(name, known.Select(static member => member.PropertyName!))}");
            }
        }
    }

    /// <summary>Merges entries into a map. A record already held stays the same object and takes what is not null; its lists are replaced. Entries without a value are skipped.</summary>
    public void PopulateDictionary<K, V>(IDictionary<K, V> data, IDictionary<K, V> deserialized)
        where K : notnull
    {
        foreach (var (key, value) in deserialized)
        {
            if (data.TryGetValue(key, out var held) && held is not (null or string or ValueType))
            {
                JsonConvert.PopulateObject(JsonConvert.SerializeObject(value, _incoming), held, _refill);
            }
            else if (value is not null)
            {
                data[key] = value;
            }
        }
    }

    public string SerializeObject(object? data) => JsonConvert.SerializeObject(data, _settings);
}

using Gatehouse.Engine.Files;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Settings;

/// <summary>The designer's settings: one record for each service or component, under its name.</summary>
public sealed class SettingsFile(ContentFolder content)
{
    private const string FileName = "settings.json";

    private readonly JObject _records = DataFile.Read(content, FileName);

    private JsonSerializer Serializer => field ??= JsonSerializer.Create(new JsonSerializerSettings
    {
        Converters = ValueConverters.All,
        MissingMemberHandling = MissingMemberHandling.Error,
        Error = Report,
    });

    /// <summary>Reads the record of that name. What it leaves out, or gets wrong, keeps the type's own default.</summary>
    public T Read<T>(string name)
        where T : new()
    {
        var record = new T();
        if (_records[name] is not { } values)
        {
            Log.Error($"{FileName}:1: there is no record \"{name}\"." + Suggest.For(name, _records.Properties().Select(p => p.Name)));
            return record;
        }

        try
        {
            using var reader = values.CreateReader();
            Serializer.Populate(reader, record);
        }
        catch (JsonSerializationException mistake)
        {
            // The whole record is something else.
            Log.Error($"{FileName}: {mistake.Message}");
        }

        return record;
    }

    private void Report(object? sender, Newtonsoft.Json.Serialization.ErrorEventArgs mistake)
    {
        var line = (_records.SelectToken(mistake.ErrorContext.Path) as IJsonLineInfo)?.LineNumber ?? 1;
        Log.Error($"{FileName}:{line}: {mistake.ErrorContext.Error.Message}");
        mistake.ErrorContext.Handled = true;
    }
}

using Gatehouse.Engine;
using Gatehouse.Engine.Files;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.Analytics.Services;

public sealed record AnalyticsFileSettings
{
    public bool IsOn { get; init; } = true;
}

/// <summary>Stands in for the services that count: a file in the player's folder that he can read. Nothing leaves this machine.</summary>
public sealed class AnalyticsFile(PlayerFolder folder, IClock clock, AnalyticsFileSettings settings) : IDisposable
{
    private readonly LineFile _file = new(folder, "analytics.jsonl");

    /// <summary>Writes down what a service would be told.</summary>
    public void Write(string service, string call, object? arguments = null)
    {
        if (settings.IsOn)
        {
            var line = new JObject { ["time"] = $"{clock.UtcNow:s}", ["service"] = service, ["call"] = call };
            foreach (var (name, value) in JObject.FromObject(arguments ?? new object()))
            {
                // A player may own something that is called "time".
                line.TryAdd(name, value);
            }

            _file.Write(line.ToString(Formatting.None));
        }
    }

    public void Dispose() => _file.Dispose();
}

/*
 * Describes a kind of chest with values fixed at creation: the gacha it names, its opening time,
 * icon and name.
 */
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Prizes;

public record ChestStaticModel
{
    public string Id { get; init; } = "";

    public string Gacha { get; init; } = "";

    /// <summary>In seconds.</summary>
    [JsonProperty("time_to_open")]
    public int TimeToOpen { get; init; }

    public string Icon { get; init; } = "";

    public string Name { get; init; } = "";
}

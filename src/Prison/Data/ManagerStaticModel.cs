/*
 * Holds one manager's entry of the designers' data; the naming strategy ties each property to a
 * snake_case key, InApp to in_app for example, so renaming a property changes the key it is read
 * from.
 */
using Newtonsoft.Json.Serialization;
using Newtonsoft.Json;

namespace Gatehouse.Prison.Data;

/// <summary>Somebody whom the player hires for the whole chain.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public sealed record ManagerStaticModel
{
    /// <summary>
    /// Stays empty, not null, when the data lacks the key.
    /// </summary>
    public string Id { get; init; } = "";

    public string ProfitsMultiplier { get; init; } = "";

    /// <summary>In hours.</summary>
    public int OfflineExtraTime { get; init; }

    public string Name { get; init; } = "";

    public string Description { get; init; } = "";

    public string Portrait { get; init; } = "";

    public string InApp { get; init; } = "";

    public string BonusText { get; init; } = "";

    public string Type { get; init; } = "";
}

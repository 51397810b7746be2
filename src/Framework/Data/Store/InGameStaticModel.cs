/*
 * Holds a shop pack as data read from JSON under snake_case keys, so AmountResult comes from
 * amount_result. A key that the JSON lacks leaves the property at its initial empty text or 0.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Store;

/// <summary>A pack of one resource that is paid with another.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record InGameStaticModel
{
    public string Id { get; init; } = "";

    public string Code { get; init; } = "";

    public string Resource { get; init; } = "";

    public int Amount { get; init; }

    public string ResultResource { get; init; } = "";

    public int AmountResult { get; init; }

    public string Gacha { get; init; } = "";

    public string EventName { get; init; } = "";
}

/*
 * Carries one prize drawn by GachaController, together with the bounds of its quantity, and is
 * named in camel case as JSON.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Metagame.Prizes;

/// <summary>A prize that was drawn.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed record PrizeResult
{
    /// <summary>
    /// ForceTotal lowers Value no further than this.
    /// </summary>
    public int Min { get; init; }

    public int Max { get; init; }

    public string Json { get; init; } = "";

    public bool Highlight { get; init; }

    /// <summary>How much of it.</summary>
    public int Value { get; set; }

    public string Type { get; init; } = "";
}

using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Models;

/// <summary>Where players of like score meet.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record ArenaStaticModel : IModel
{
    public string Id { get; init; } = "";

    public int MinElo { get; init; }

    /// <summary>The first score above the arena.</summary>
    public int MaxElo { get; init; }

    public string GachaOnWin { get; init; } = "";
}

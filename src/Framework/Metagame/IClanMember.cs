/*
 * Describes a clan member and fixes the names its properties have in JSON.
 */
using Gatehouse.Framework.Foundation;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Metagame;

/// <summary>One player of a clan. The id is the player's own.</summary>
public interface IClanMember : IModel
{
    string Nick { get; set; }

    int Elo { get; set; }

    int Level { get; set; }
}

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public sealed class ClanMember : IClanMember
{
    /// <summary>
    /// A name given outright bypasses the camel case strategy, so this stays "Id" while Nick
    /// becomes "nick".
    /// </summary>
    [JsonProperty(nameof(Id))]
    public string Id { get; set; } = "";

    public string Nick { get; set; } = "";

    public int Elo { get; set; }

    public int Level { get; set; }
}

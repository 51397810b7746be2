using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Clans;

/// <summary>A clan as the game server last told it.</summary>
public sealed class ClanDynamicModel : IModel
{
    public string Id { get; set; } = "";

    public string Name { get; set; } = "";

    public string Description { get; set; } = "";

    public string LeaderId { get; set; } = "";

    /// <summary>By the players' ids. Whoever tells of members tells of all, so that those who are gone disappear.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, ClanMember> Members { get; set; } = [];

    /// <summary>What the clan looks like: a value for each element, such as its flag.</summary>
    public Dictionary<string, string> Visuals { get; } = [];

    public int Score { get; set; }

    public int MaxMembers { get; set; }

    public string CountryCode { get; set; } = "";

    /// <summary>As the server counts them.</summary>
    public int MembersCount { get; set; }

    [JsonIgnore]
    public ClanMember? Leader => Members.GetValueOrDefault(LeaderId);
}

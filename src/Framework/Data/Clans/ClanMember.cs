using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Clans;

/// <summary>One player of a clan.</summary>
public sealed class ClanMember : IModel
{
    /// <summary>The player's own.</summary>
    [JsonProperty(nameof(Id))]
    public string Id { get; set; } = "";

    public string Nick { get; set; } = "";

    public int Elo { get; set; }

    public int Level { get; set; }
}

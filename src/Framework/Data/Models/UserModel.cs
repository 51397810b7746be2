using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Models;

/// <summary>The player's account as the game server knows it. Replies are merged into this one record.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class UserModel : IModel
{
    private readonly Dictionary<string, ReactiveProperty<int>> _resources = [];

    /// <summary>By what road the player came, as a place in the list of funnels; -1 for none.</summary>
    public int Funnel { get; set; } = -1;

    [JsonProperty("id_user")]
    public string IdUser { get; set; } = "";

    string IModel.Id => IdUser;

    public string? ClanId { get; set; }

    public string? ClanName { get; set; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, string>? ClanVisuals { get; set; }

    public int ClanLeaveDate { get; set; }

    public int ClanExpelDate { get; set; }

    public ReactiveProperty<string> Nick { get; } = new("");

    public string Device { get; set; } = "";

    public string Data { get; set; } = "";

    [JsonProperty("last_attack_recieved")]
    public string LastAttackReceived { get; set; } = "";

    [JsonProperty("shield_until")]
    public string ShieldUntil { get; set; } = "";

    /// <summary>The amounts by name. What is assigned is merged: an amount that is known keeps its observers, and nothing is removed.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, ReactiveProperty<int>> Resources
    {
        get => _resources;
        set
        {
            foreach (var (name, amount) in value)
            {
                if (_resources.TryGetValue(name, out var known))
                {
                    known.Value = amount.Value;
                }
                else
                {
                    _resources.Add(name, amount);
                }
            }
        }
    }

    public ReactiveProperty<int> Elo { get; } = new(0);

    [JsonProperty("social_network_data", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, SocialNetworkLink> SocialNetworkData { get; set; } = [];

    public bool IsfirstSessionOfDay { get; set; }

    /// <summary>One of the framework's tutorials runs.</summary>
    [JsonIgnore]
    public bool IsTutorialRunning { get; set; }

    [JsonIgnore]
    public string? CurrentTutorialId { get; set; }

    [JsonProperty("first_session")]
    public int FirstSession { get; set; }

    [JsonProperty("arena_rank")]
    public string ArenaRank { get; set; } = "notRanked";

    [JsonIgnore]
    public bool IsUserModelLinked => SocialNetworkData.Count > 0;

    /// <summary>The account's link to one of another kind.</summary>
    public sealed class SocialNetworkLink
    {
        public string Id { get; set; } = "";

        [JsonProperty("social_network")]
        public string SocialNetwork { get; set; } = "";

        [JsonProperty("real_name")]
        public string RealName { get; set; } = "";

        public string Email { get; set; } = "";

        public string Extra { get; set; } = "";
    }
}

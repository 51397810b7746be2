using Gatehouse.Framework.Foundation.Models;
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Backend.Accounts;

/// <summary>The player's account as the game server knows it. Replies are merged into this one record.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class UserModel : IModel
{
    private readonly Dictionary<string, ReactiveProperty<int>> _resources = [];

    /// <summary>By what road the player came, as a place in the list of funnels; -1 for none.</summary>
    public int funnel { get; set; } = -1;

    public string id_user { get; set; } = "";

    public string? clanId { get; set; }

    public string? clanName { get; set; }

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, string>? clanVisuals { get; set; }

    public int clanLeaveDate { get; set; }

    public int clanExpelDate { get; set; }

    public ReactiveProperty<string> nick { get; } = new("");

    public string device { get; set; } = "";

    public string data { get; set; } = "";

    public string last_attack_recieved { get; set; } = "";

    public string shield_until { get; set; } = "";

    /// <summary>The amounts by name. What is assigned is merged: an amount that is known keeps its observers, and nothing is removed.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, ReactiveProperty<int>> resources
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

    public ReactiveProperty<int> elo { get; } = new(0);

    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, SocialNetworkData> social_network_data { get; set; } = [];

    public bool isfirstSessionOfDay { get; set; }

    /// <summary>One of the framework's tutorials runs.</summary>
    [JsonIgnore]
    public bool isTutorialRunning { get; set; }

    [JsonIgnore]
    public string? currentTutorialId { get; set; }

    public int first_session { get; set; }

    public string arena_rank { get; set; } = "notRanked";

    [JsonIgnore]
    public bool IsUserModelLinked => social_network_data.Count > 0;

    [JsonIgnore]
    string IModel.Id
    {
        get => id_user;
        set { }
    }

    /// <summary>The account's link to one of another kind.</summary>
    public sealed class SocialNetworkData
    {
        public string id { get; set; } = "";

        public string social_network { get; set; } = "";

        public string real_name { get; set; } = "";

        public string email { get; set; } = "";

        public string extra { get; set; } = "";
    }
}

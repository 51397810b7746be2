using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Friends;

/// <summary>The player's friends by nick, as the server last told them.</summary>
public class FriendModel
{
    public Dictionary<string, Friend> Friends { get; set; } = [];

    [JsonProperty("last_refresh")]
    public int LastRefresh { get; set; }

    public ReactiveProperty<int> Count { get; } = new(0);
}

/// <summary>Players whom the server suggests as friends.</summary>
public class SuggestedFriendsModel : FriendModel;

public sealed class Friend
{
    public string Nick { get; set; } = "";

    public string Avatar { get; set; } = "";

    public int Level { get; set; }

    public int LastConnection { get; set; }

    public bool TodayGifted { get; set; }
}

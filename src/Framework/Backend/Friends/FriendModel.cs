using R3;

namespace Gatehouse.Framework.Backend.Friends;

/// <summary>The player's friends by nick, as the server last told them.</summary>
public class FriendModel
{
    public Dictionary<string, Friend> friends { get; set; } = [];

    public int last_refresh { get; set; }

    public ReactiveProperty<int> count { get; } = new(0);
}

/// <summary>Players whom the server suggests as friends.</summary>
public class SuggestedFriendsModel : FriendModel;

public sealed class Friend
{
    public string Nick { get; set; } = "";

    public string Avatar { get; set; } = "";

    public int Level { get; set; }

    public int LastConnection { get; set; }

    public bool todayGifted { get; set; }
}

using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Metagame.Friends;

/// <summary>
/// Asks the game server about the player's friends, who are known by their nicks. It checks and keeps nothing: the server
/// does, and its replies write the friends into the player's state. Each request answers with a result code.
/// </summary>
public sealed class FriendsSystem(WebCallJsonEngine server)
{
    public Task<int> InviteFriend(string nick) => Send(new CallInvite { Nick = nick });

    /// <summary>Says yes to an invitation that lies in the inbox.</summary>
    public Task<int> AcceptFriend(string nick, string messageId) => Send(new CallAccept { Nick = nick, MessageId = messageId });

    public Task<int> CancelFriend(string nick, string messageId) => Send(new CallCancel { Nick = nick, MessageId = messageId });

    public Task<int> DeleteFriends(params string[] nicks) => Send(new CallRemoveFriends { Nicks = nicks });

    public Task<int> RefreshFriends() => Send(new CallRefresh());

    public Task<int> SendGift(string nick) => Send(new CallSendGift { Nick = nick });

    private async Task<int> Send(CallBase call)
    {
        await server.Send(call, server);
        return call.IsOk ? ErrorCodes.None : call.ErrorCode;
    }
}

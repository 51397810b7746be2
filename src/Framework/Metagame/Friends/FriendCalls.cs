/*
 * Holds the requests that FriendsSystem sends, each tied to one server command. Their set-only
 * properties write straight into the call's parameters under the server's names, so they must be
 * set before the call is sent.
 */
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Metagame.Friends;

/// <summary>The answer to an invitation that lies in the inbox.</summary>
public abstract class CallOnInvitation(string command) : CallOnPlayerData(command)
{
    public string MessageId { set => AddParameter("message_id", value); }

    public string Nick { set => AddParameter("nick", value); }
}

public sealed class CallAccept() : CallOnInvitation("Friends/Accept");

public sealed class CallCancel() : CallOnInvitation("Friends/Cancel");

public sealed class CallInvite() : CallWithSession("Friends/Invite")
{
    public string Nick { set => AddParameter("nick", value); }
}

public sealed class CallRefresh() : CallOnPlayerData("Friends/Refresh");

public sealed class CallRemoveFriends() : CallOnPlayerData("Friends/Delete")
{
    /// <summary>
    /// The whole list goes as one parameter, so a single call can remove several friends.
    /// </summary>
    public IReadOnlyList<string> Nicks { set => AddParameter("nicks", value); }
}

public sealed class CallSendGift() : CallOnPlayerData("Friends/SendGift")
{
    public string Nick { set => AddParameter("nick", value); }
}

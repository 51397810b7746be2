/*
 * Keeps the player's list of friends. Every command ends in Change, which reads the list, starts a
 * new day for gifts if needed, runs the command's own action on the friends and stores the result.
 * Accept and Cancel go through Answer first, which demands a matching invitation in the inbox and
 * has it removed in the same step. An action refuses by throwing, and then nothing is stored.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Friends;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>Friends among the made-up players whom the server knows as "neighbours". They say yes to everybody.</summary>
internal sealed class FriendCommands(ServerRecords records, GameDataFile gameData, IClock clock) : ICommandFamily
{
    private const string Kind = "friends";

    /// <summary>
    /// Read at the first use and then kept. It is both the list of suggestions and the set of those
    /// who can be added.
    /// </summary>
    private readonly Lazy<Dictionary<string, Friend>> _neighbours = new(() => gameData.Read<Friend>("neighbours"));

    /// <summary>
    /// Cancel passes an empty action because removing the invitation is all it does. Refresh passes
    /// one too, but still resets old gifts, counts the friends and stores the account.
    /// </summary>
    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("Friends/Invite", request => Change(request, friends => Add(friends, request.Text("nick")))),
        ("Friends/Accept", request => Answer(request, friends => Add(friends, request.Text("nick")))),
        ("Friends/Cancel", request => Answer(request, static _ => { })),
        ("Friends/Delete", request => Change(request, friends => Remove(friends, request.Texts("nicks")))),
        ("Friends/Refresh", request => Change(request, static _ => { })),
        ("Friends/SendGift", request => Change(request, friends => Give(friends, request.Text("nick")))),
    ];

    /// <summary>
    /// Needs "dynamicData" in the answer already. All neighbours are suggested, including those who
    /// are friends by now.
    /// </summary>
    public void AddToLogin(JObject answer, Account account) =>
        answer["dynamicData"]!["suggested_friends"] = Account.Write(new SuggestedFriendsModel { Friends = _neighbours.Value });

    private static void Remove(Dictionary<string, Friend> friends, IEnumerable<string> nicks)
    {
        // One nick that is no friend, or one given twice, refuses the whole request: the removals
        // before it are not stored.
        foreach (var nick in nicks)
        {
            if (!friends.Remove(nick))
            {
                throw new RefusalException(ErrorCodes.FriendsNotFriends);
            }
        }
    }

    /// <summary>Everybody gets one gift a day.</summary>
    private static void Give(Dictionary<string, Friend> friends, string nick)
    {
        var friend = friends.GetValueOrDefault(nick) ?? throw new RefusalException(ErrorCodes.FriendsNotFriends);
        friend.TodayGifted = friend.TodayGifted ? throw new RefusalException(ErrorCodes.FriendsTodayMaxFriendsReached) : true;
    }

    private void Add(Dictionary<string, Friend> friends, string nick)
    {
        var neighbour = _neighbours.Value.GetValueOrDefault(nick) ?? throw new RefusalException(ErrorCodes.FriendsInvalidUser);
        if (!friends.TryAdd(nick, neighbour))
        {
            throw new RefusalException(ErrorCodes.FriendsUserAlreadyFriend);
        }
    }

    /// <summary>An invitation is gone when it has been answered.</summary>
    private JObject Answer(ServerRequest request, Action<Dictionary<string, Friend>> change)
    {
        var inbox = request.Account.Find<InBoxModel>(InBoxCommands.Kind);
        var id = request.Text("message_id");
        // The pattern also fails for an unknown message id. The sender must match too, or one
        // invitation could be used to accept somebody else.
        if (inbox.Messages.GetValueOrDefault(id) is not { Kind: Message.MessageType.FRIEND_REQUEST } message || message.From != request.Text("nick"))
        {
            throw new RefusalException(ErrorCodes.FriendsUserNotPending);
        }

        // The message goes only after the change has worked, so accepting somebody who is a friend
        // already is refused and leaves the invitation in place.
        return Change(request, change, account => InBoxCommands.Remove(account, inbox, id));
    }

    private JObject Change(ServerRequest request, Action<Dictionary<string, Friend>> change, Func<Account, Account>? also = null)
    {
        var account = request.Account;
        var model = account.Find<FriendModel>(Kind);
        // Must run before the change, or Give would see yesterday's mark. Dates are compared in
        // UTC, not hours passed: after a gift at 23:50, the next one is allowed at 00:10.
        if (model.LastRefresh.ToDateTime().Date != clock.UtcNow.Date)
        {
            foreach (var friend in model.Friends.Values)
            {
                friend.TodayGifted = false;
            }
        }

        change(model.Friends);
        (model.LastRefresh, model.Count.Value) = (clock.UtcNow.ToTimestamp(), model.Friends.Count);
        // The friends are then written into the account that this returns, so that the removed
        // message and the new friend are stored together.
        account = also?.Invoke(account) ?? account;
        account = account.With(Kind, model);
        records.Keep(account);
        return ServerReply.Whole(account, Kind, InBoxCommands.Kind);
    }
}

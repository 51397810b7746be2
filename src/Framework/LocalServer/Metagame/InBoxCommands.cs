/*
 * Handles the player's messages. Each command starts with Open, which drops expired messages from
 * the model and refreshes its count and time, but stores nothing; that happens at the end of the
 * command, and not at all if it is refused. Remove is shared with FriendCommands, which uses it
 * for answered invitations.
 */
using Gatehouse.Engine;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.LocalServer.Commands;
using Newtonsoft.Json.Linq;

namespace Gatehouse.Framework.LocalServer.Metagame;

/// <summary>The player's mail. What has expired is gone.</summary>
internal sealed class InBoxCommands(ServerRecords records, PrizeService prizes, IClock clock) : ICommandFamily
{
    public const string Kind = "inbox";

    public IEnumerable<(string Path, Func<ServerRequest, JObject> Answer)> Commands =>
    [
        ("InBox/Refresh", request =>
        {
            var (account, inbox) = Open(request);
            return Keep(account.With(Kind, inbox));
        }),
        ("InBox/Delete", request =>
        {
            var (account, inbox) = Open(request);
            return Keep(Remove(account, inbox, Find(inbox, request).Id));
        }),
        ("InBox/Claim", Claim),
    ];

    /// <summary>The account without that message.</summary>
    public static Account Remove(Account account, InBoxModel inbox, string id)
    {
        // Changes the inbox that the caller passed in, and writes it into the account. Storing the
        // account is left to the caller.
        inbox.Messages.Remove(id);
        inbox.MessageCount = inbox.Messages.Count;
        return account.With(Kind, inbox);
    }

    /// <summary>
    /// Open has run before, so an expired message is refused here like one that never existed.
    /// </summary>
    private static Message Find(InBoxModel inbox, ServerRequest request) =>
        inbox.Messages.GetValueOrDefault(request.Text("message_id")) ?? throw new RefusalException(ErrorCodes.InBoxMessageNotFound);

    private JObject Claim(ServerRequest request)
    {
        var (account, inbox) = Open(request);
        var message = Find(inbox, request);
        // The rewards are those listed in the message together with those drawn from its gacha.
        List<GachaPrizesModel> loot = [.. message.Body.Loot, .. prizes.Draw(message.Gacha)];
        if (loot.Count == 0)
        {
            throw new RefusalException(ErrorCodes.InBoxMessageHasNoRewards);
        }

        // The message is removed and the loot granted before the one call that stores, so a
        // message cannot stay behind to be claimed again.
        account = prizes.Grant(Remove(account, inbox, message.Id), loot);
        records.Keep(account);
        return PrizeService.Answer(account, loot, Kind);
    }

    private (Account Account, InBoxModel Inbox) Open(ServerRequest request)
    {
        var (account, now) = (request.Account, clock.UtcNow.ToTimestamp());
        var inbox = account.Find<InBoxModel>(Kind);
        // A message ends at its expiration, not after it: at time 1000 one that expires at 1000
        // goes and one at 1001 stays. The array settles which ones go before the loop removes any.
        foreach (var message in inbox.Messages.Values.Where(message => message.Expiration <= now).ToArray())
        {
            inbox.Messages.Remove(message.Id);
        }

        (inbox.LastRefresh, inbox.MessageCount) = (now, inbox.Messages.Count);
        return (account, inbox);
    }

    private JObject Keep(Account account)
    {
        records.Keep(account);
        return ServerReply.Whole(account, Kind);
    }
}

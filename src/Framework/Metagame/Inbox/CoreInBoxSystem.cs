using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Models;

namespace Gatehouse.Framework.Metagame.Inbox;

/// <summary>The player's mail. The game server keeps it, and its replies write it into the player's state.</summary>
public sealed class CoreInBoxSystem(GameDynamicModel player, WebCallJsonEngine server)
{
    public Task<CallInBoxRefresh> Refresh() => server.Send(new CallInBoxRefresh(), server);

    public Task<CallInBoxDelete> Delete(string messageId) => server.Send(new CallInBoxDelete { MessageId = messageId }, server);

    /// <summary>Takes what lies in a message. The reply names it.</summary>
    public Task<CallInBoxClaim> Claim(string messageId) => server.Send(new CallInBoxClaim { MessageId = messageId }, server);

    public List<string> GetMessagesIds() => [.. player.Inbox?.Messages.Keys ?? Enumerable.Empty<string>()];

    /// <summary>Those that expire first come first.</summary>
    public List<string> GetSortedMessagesIds() => [.. GetMessagesIds().OrderBy(id => player.Inbox!.Messages[id].Expiration)];

    public int GetMessageCount() => player.Inbox?.MessageCount ?? 0;

    public Message? GetMessage(string messageId)
    {
        if (player.Inbox is not { } inbox)
        {
            return null;
        }

        if (!inbox.Messages.TryGetValue(messageId, out var message))
        {
            Log.Error($"#InBox# The InBoxModel does not contains a message with key: {messageId}");
        }

        return message;
    }
}

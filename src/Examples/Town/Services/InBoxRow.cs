/*
 * Works on one message at a time, the one on top. Read shows its text; Take and Delete go through
 * Do, which handles calls, and the replies to an invitation go through Answer, which handles plain
 * error codes. Prizes that were claimed are announced on the message bus. Nothing is remembered
 * between presses.
 */
using Gatehouse.Engine.Texts;
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Inbox;
using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Metagame.Friends;
using Gatehouse.Framework.Metagame.Inbox;

namespace Gatehouse.Examples.Town.Services;

/// <summary>Opens the mail, the message that expires first at the top.</summary>
public sealed class InBoxRow(CoreInBoxSystem inbox, FriendsSystem friends, TextService texts, MessageBusController messageBus) : ServiceRow
{
    private const string Empty = "There is no mail";

    public override string Title => "Mail";

    public override string Icon => "icon_info";

    public override string State => Top is { } top ? $"{inbox.GetMessageCount()}, the first: {top.Title.GetText(texts)}" : Empty;

    public override IReadOnlyList<ServiceButton> Buttons =>
    [
        new("Read", () => Top?.Body.Text.GetText(texts) ?? Empty),
        new("Take what is in it", () => Do(Take)),
        new("Delete", () => Do(async message => await inbox.Delete(message.Id))),
        new("Accept", () => Answer(friends.AcceptFriend)),
        new("Decline", () => Answer(friends.CancelFriend)),
    ];

    /// <summary>
    /// Looked up again at each use, so it can be another message after a claim, a deletion or a
    /// refresh. Null if the box is empty.
    /// </summary>
    private Message? Top => inbox.GetSortedMessagesIds().Select(inbox.GetMessage).FirstOrDefault();

    private async Task<CallBase> Take(Message message)
    {
        var call = await inbox.Claim(message.Id);
        // A claim without prizes sends no event, and its error code goes back to Do for the
        // wording.
        if (call.Prizes.Count > 0)
        {
            messageBus.Notify(new EventGachaCallSuccessful([.. call.Prizes]));
        }

        return call;
    }

    private async Task<string> Do(Func<Message, Task<CallBase>> ask)
    {
        // Held in a local, so that the whole action concerns one message even if the top changes
        // during the wait.
        if (Top is not { } message)
        {
            return Empty;
        }

        var call = await ask(message);
        // The message is gone, so the box is loaded again; otherwise it could stay on top and each
        // press would meet the same error.
        if (call.ErrorCode == ErrorCodes.InBoxMessageNotFound)
        {
            await inbox.Refresh();
        }

        return Outcome(call, call.ErrorCode switch
        {
            ErrorCodes.InBoxMessageHasNoRewards => "There is nothing in it",
            ErrorCodes.InBoxMessageNotFound => "It has expired",
            _ => "",
        });
    }

    private async Task<string> Answer(Func<string, string, Task<int>> answer)
    {
        if (Top is not { } message)
        {
            return Empty;
        }

        // The friend system needs both the sender and the message. For a letter that is no
        // invitation the sender isn't pending, which gives the code worded below.
        var code = await answer(message.From, message.Id);
        return Outcome(code, ErrorCodes.None, code == ErrorCodes.FriendsUserNotPending ? "The first letter is no invitation" : "");
    }
}

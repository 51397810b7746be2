/*
 * Contract for changing the player's messages through calls that report back later, and for
 * reading those now held by id.
 */
using Gatehouse.Framework.Backend.Client;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>The player's messages. A request ends with one of its callbacks.</summary>
public interface IInBoxSystem
{
    void Refresh(Action<CallBase>? onOk, Action<CallBase>? onFail);

    void Delete(string messageId, Action<CallBase>? onOk, Action<CallBase>? onFail);

    void Claim(string messageId, Action<CallBase>? onOk, Action<CallBase>? onFail);

    void SubscribeToMessageCount(Action<int> subscription);

    IReadOnlyList<string> GetMessagesIds();

    int GetMessageCount();

    /// <summary>
    /// Null is a possible answer, so check it before use.
    /// </summary>
    Message? GetMessage(string messageId);
}

/*
 * Sends a message to a chat channel or asks for the channel's history, each within the player's
 * session.
 */
using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallAddMessage() : CallWithSession("/ChatService/AddMessage")
{
    public string Channel { set => AddParameter("channel", value); }

    public string Message { set => AddParameter("message", value); }
}

public sealed class CallGetHistory() : CallWithSession("/ChatService/GetHistory")
{
    /// <summary>
    /// Stays an empty list, not null, when the answer has no chat_history.
    /// </summary>
    [JsonProperty("chat_history")]
    public List<string> ChatHistory { get; private set; } = [];

    public string Channel { set => AddParameter("channel", value); }
}

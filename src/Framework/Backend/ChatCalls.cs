using Gatehouse.Framework.Backend.Client;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend;

/// <summary>For games whose players talk to each other. On the local server nobody else would hear it.</summary>
public sealed class CallAddMessage() : CallWithSession("/ChatService/AddMessage")
{
    public string Channel { set => AddParameter("channel", value); }

    public string Message { set => AddParameter("message", value); }
}

/// <inheritdoc cref="CallAddMessage"/>
public sealed class CallGetHistory() : CallWithSession("/ChatService/GetHistory")
{
    [JsonProperty("chat_history")]
    public List<string> ChatHistory { get; private set; } = [];

    public string Channel { set => AddParameter("channel", value); }
}

using Gatehouse.Framework.Backend.Requests;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Commands;

public sealed class CallAddMessage() : CallWithSession("/ChatService/AddMessage")
{
    public string channel { set => AddParameter("channel", value); }

    public string message { set => AddParameter("message", value); }
}

public sealed class CallGetHistory() : CallWithSession("/ChatService/GetHistory")
{
    [JsonProperty]
    public List<string> chat_history { get; private set; } = [];

    public string channel { set => AddParameter("channel", value); }
}

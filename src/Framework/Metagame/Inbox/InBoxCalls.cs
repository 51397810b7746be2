/*
 * Holds the requests that CoreInBoxSystem sends to refresh the inbox and to claim or delete one
 * message.
 */
using Gatehouse.Framework.Backend.Client;
using Gatehouse.Framework.Data.Prizes;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Metagame.Inbox;

public sealed class CallInBoxClaim() : CallOnPlayerData("/InBox/Claim")
{
    /// <summary>
    /// The attribute lets the serializer fill this despite the private setter; without prizes in
    /// the reply it stays empty.
    /// </summary>
    [JsonProperty]
    public List<GachaPrizesModel> Prizes { get; private set; } = [];

    public string MessageId { set => AddParameter("message_id", value); }
}

public sealed class CallInBoxDelete() : CallOnPlayerData("/InBox/Delete")
{
    public string MessageId { set => AddParameter("message_id", value); }
}

public sealed class CallInBoxRefresh() : CallOnPlayerData("/InBox/Refresh");

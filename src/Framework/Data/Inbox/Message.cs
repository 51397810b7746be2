using Gatehouse.Framework.Backend.Prizes;

namespace Gatehouse.Framework.Data.Inbox;

public sealed class Message
{
    public string id { get; set; } = "";

    public string from { get; set; } = "";

    /// <summary>The name of a <see cref="MessageType"/>, in any case.</summary>
    public string type { get; set; } = "";

    public TextType title { get; set; } = new();

    /// <summary>In Unix seconds.</summary>
    public int expiration { get; set; }

    public BodyType body { get; set; } = new();

    public string gacha { get; set; } = "";

    public enum MessageType
    {
        NONE,
        MESSAGE,
        REWARDS,
        GACHA,
        FRIEND_REQUEST,
        MESSAGE_FROM,
    }

    /// <summary>The message's type, or none for one that this version doesn't know.</summary>
    public MessageType GetMessageType() =>
        Enum.TryParse<MessageType>(type, ignoreCase: true, out var known) && Enum.IsDefined(known) ? known : MessageType.NONE;
}

public sealed class BodyType
{
    public TextType text { get; set; } = new();

    public List<GachaPrizesModel> loot { get; set; } = [];

    public Dictionary<string, string> extra { get; set; } = [];
}

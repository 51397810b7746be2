using Gatehouse.Framework.Backend.Prizes;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>A message to the player. What the server leaves empty stays as it is, here and in its texts.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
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

    /// <summary>None for a type that this version doesn't know.</summary>
    [JsonIgnore]
    public MessageType Kind => type.Trim().ToEnum(MessageType.NONE);

    public enum MessageType
    {
        NONE,
        MESSAGE,
        REWARDS,
        GACHA,
        FRIEND_REQUEST,
        MESSAGE_FROM,
    }
}

[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class BodyType
{
    public TextType text { get; set; } = new();

    public List<GachaPrizesModel> loot { get; set; } = [];

    public Dictionary<string, string> extra { get; set; } = [];
}

using Gatehouse.Framework.Data.Prizes;
using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>A message to the player. What the server leaves empty stays as it is, here and in its texts.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class Message
{
    public string Id { get; set; } = "";

    public string From { get; set; } = "";

    /// <summary>The name of a <see cref="MessageType"/>, in any case.</summary>
    public string Type { get; set; } = "";

    public TextType Title { get; set; } = new();

    /// <summary>In Unix seconds.</summary>
    public int Expiration { get; set; }

    public BodyType Body { get; set; } = new();

    public string Gacha { get; set; } = "";

    /// <summary>None for a type that this version doesn't know.</summary>
    [JsonIgnore]
    public MessageType Kind => Type.Trim().ToEnum(MessageType.NONE);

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
    public TextType Text { get; set; } = new();

    public List<GachaPrizesModel> Loot { get; set; } = [];

    public Dictionary<string, string> Extra { get; set; } = [];
}

using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Prizes;

/// <summary>One prize that the server has granted.</summary>
public sealed class GachaPrizesModel
{
    /// <summary>The name of a <see cref="GachaType"/>, in any case.</summary>
    [JsonProperty("type")]
    public string TypeName { get; set; } = "";

    [JsonIgnore]
    public GachaType Type
    {
        get => TypeName.ToEnum(GachaType.NONE);
        set => TypeName = value.ToString();
    }

    public string Json { get; set; } = "";

    public int Value { get; set; }

    public bool Highlight { get; set; }

    [JsonProperty("items_created")]
    public string[] ItemsCreated { get; set; } = [];

    [JsonProperty("characters_created")]
    public string[] CharactersCreated { get; set; } = [];
}

public enum GachaType
{
    NONE,
    RESOURCES,
    ITEMS,
    CHARACTERS,
    SKINS,
}

/// <summary>The server has granted prizes.</summary>
public readonly record struct EventGachaCallSuccessful(GachaPrizesModel[] Prizes) : IMessageBusEvent;

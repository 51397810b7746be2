using Gatehouse.Framework.Foundation.Formatting;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Backend.Prizes;

/// <summary>One prize that the server has granted.</summary>
public sealed class GachaPrizesModel
{
    /// <summary>The name of a <see cref="GachaType"/>, in any case.</summary>
    public string type { get; set; } = "";

    [JsonIgnore]
    public GachaType Type
    {
        get => type.ToEnum(GachaType.NONE);
        set => type = value.ToString();
    }

    public string json { get; set; } = "";

    public int value { get; set; }

    public bool highlight { get; set; }

    public string[] items_created { get; set; } = [];

    public string[] characters_created { get; set; } = [];
}

public enum GachaType
{
    NONE,
    RESOURCES,
    ITEMS,
    CHARACTERS,
    SKINS,
}

using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Items;

[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public record InventoryStaticModel
{
    public string Id { get; init; } = "";

    /// <summary>Whether its items change the character that owns it.</summary>
    public bool AffectOwner { get; init; }

    /// <summary>The number of slots at each level.</summary>
    public int[] Size { get; init; } = [];

    public string UpgradeResource { get; init; } = "";

    public int[] UpgradeCost { get; init; } = [];

    /// <summary>What each slot takes. The last entry holds for all further slots.</summary>
    public string[] SlotGroups { get; init; } = [];
}

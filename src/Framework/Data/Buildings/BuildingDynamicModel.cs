using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Buildings;

/// <summary>One building of the player. Times are seconds on the rules' clock, flags are 0 or 1.</summary>
public class BuildingDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>The highest that is finished. -1 while the building is created.</summary>
    public int Level { get; set; }

    public int StoredResources { get; set; }

    public int LastProductionTime { get; set; }

    public int StartBuildTime { get; set; }

    public int BIsBuilding { get; set; }

    public int BIsBoosted { get; set; }

    public int BoostStartTime { get; set; }

    public int Position { get; set; }

    [JsonIgnore]
    public bool IsBuilding
    {
        get => BIsBuilding != 0;
        set => BIsBuilding = value ? 1 : 0;
    }

    [JsonIgnore]
    public bool IsBoosted
    {
        get => BIsBoosted != 0;
        set => BIsBoosted = value ? 1 : 0;
    }
}

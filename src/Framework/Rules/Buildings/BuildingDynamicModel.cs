namespace Gatehouse.Framework.Rules.Buildings;

/// <summary>One building of the player. Times are seconds on the rules' clock, flags are 0 or 1.</summary>
public class BuildingDynamicModel
{
    public string id { get; set; } = "";

    public string templateId { get; set; } = "";

    public int level { get; set; }

    public int storedResources { get; set; }

    public int lastProductionTime { get; set; }

    public int startBuildTime { get; set; }

    public int bIsBuilding { get; set; }

    public int bIsBoosted { get; set; }

    public int boostStartTime { get; set; }

    public int position { get; set; }
}

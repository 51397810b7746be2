namespace Gatehouse.Framework.Rules;

/// <summary>One building of the player. Times are seconds on the rules' clock, flags are 0 or 1.</summary>
public class BuildingDynamicModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    public int Level { get; set; }

    public int StoredResources { get; set; }

    public int LastProductionTime { get; set; }

    public int StartBuildTime { get; set; }

    public int BIsBuilding { get; set; }

    public int BIsBoosted { get; set; }

    public int BoostStartTime { get; set; }

    public int Position { get; set; }
}

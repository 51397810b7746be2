namespace Gatehouse.Framework.Rules.Buildings;

/// <summary>A kind of building. Lists have one entry for each level.</summary>
public record BuildingStaticModel
{
    public string id { get; init; } = "";

    public string name { get; init; } = "";

    public int width { get; init; }

    public int height { get; init; }

    public string category { get; init; } = "";

    public string worker_required { get; init; } = "";

    public string[] build_resource_1 { get; init; } = [];

    public int[] build_cost_1 { get; init; } = [];

    public string[] build_resource_2 { get; init; } = [];

    public int[] build_cost_2 { get; init; } = [];

    /// <summary>In seconds. A level with less than none can't be built.</summary>
    public int[] build_duration { get; init; } = [];

    public int[] experience_reward { get; init; } = [];

    public int[]? main_building_requeriment { get; init; }

    public int[] max_per_main_building_level { get; init; } = [];

    public string[] resource_produced { get; init; } = [];

    /// <summary>Units an hour.</summary>
    public int[] resource_production { get; init; } = [];

    public int[] resource_storage { get; init; } = [];

    public int[] boost_cost { get; init; } = [];

    public int boost_duration { get; init; }

    public double boost_factor { get; init; }

    public bool produce_when_full { get; init; }
}

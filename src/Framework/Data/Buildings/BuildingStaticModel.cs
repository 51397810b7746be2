/*
 * Describes a kind of building as the designers' JSON sets it, while BuildingDynamicModel holds
 * the state of one that a player owns. Costs come as pairs of lists, a resource and an amount,
 * matched by position, with room for two resources a level. Members that the JSON leaves out keep
 * their defaults, mostly empty lists, so check the length before indexing.
 */
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Buildings;

/// <summary>A kind of building. Lists have one entry for each level.</summary>
public record BuildingStaticModel
{
    public string Id { get; init; } = "";

    public string Name { get; init; } = "";

    public int Width { get; init; }

    public int Height { get; init; }

    public string Category { get; init; } = "";

    /// <summary>
    /// Defaults to the worker that is always there and free, so a building that names none isn't
    /// held up.
    /// </summary>
    [JsonProperty("worker_required")]
    public string WorkerRequired { get; init; } = ResourceStaticModel.None;

    [JsonProperty("build_resource_1")]
    public string[] BuildResource1 { get; init; } = [];

    [JsonProperty("build_cost_1")]
    public int[] BuildCost1 { get; init; } = [];

    [JsonProperty("build_resource_2")]
    public string[] BuildResource2 { get; init; } = [];

    [JsonProperty("build_cost_2")]
    public int[] BuildCost2 { get; init; } = [];

    /// <summary>In seconds. A level with less than none can't be built.</summary>
    [JsonProperty("build_duration")]
    public int[] BuildDuration { get; init; } = [];

    [JsonProperty("experience_reward")]
    public int[] ExperienceReward { get; init; } = [];

    /// <summary>
    /// The key must stay spelled like this to match the JSON. Unlike the other lists, this one is
    /// null when absent.
    /// </summary>
    [JsonProperty("main_building_requeriment")]
    public int[]? MainBuildingRequirement { get; init; }

    [JsonProperty("max_per_main_building_level")]
    public int[] MaxPerMainBuildingLevel { get; init; } = [];

    [JsonProperty("resource_produced")]
    public string[] ResourceProduced { get; init; } = [];

    /// <summary>Units an hour.</summary>
    [JsonProperty("resource_production")]
    public int[] ResourceProduction { get; init; } = [];

    [JsonProperty("resource_storage")]
    public int[] ResourceStorage { get; init; } = [];

    [JsonProperty("boost_cost")]
    public int[] BoostCost { get; init; } = [];

    /// <summary>
    /// One value for all levels, as is the factor, whereas the cost is listed by level.
    /// </summary>
    [JsonProperty("boost_duration")]
    public int BoostDuration { get; init; }

    [JsonProperty("boost_factor")]
    public double BoostFactor { get; init; }

    [JsonProperty("produce_when_full")]
    public bool ProduceWhenFull { get; init; }
}

using Newtonsoft.Json;

namespace Gatehouse.Prison.Data;

/// <summary>Something that multiplies the income, for a while or for good.</summary>
public sealed record ProfitsMultiplierStaticModel
{
    public string Id { get; init; } = "";

    public float Multiplier { get; init; }

    /// <summary>The longest time it can run, in seconds. Below 1 it has no end.</summary>
    public int Duration { get; init; }

    /// <summary>The seconds that each start adds.</summary>
    [JsonProperty("step_duration")]
    public int StepDuration { get; init; }
}

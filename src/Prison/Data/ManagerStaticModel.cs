namespace Gatehouse.Prison.Data;

/// <summary>Somebody whom the player hires for the whole chain.</summary>
public sealed record ManagerStaticModel
{
    public string id { get; init; } = "";

    public string profits_multiplier { get; init; } = "";

    /// <summary>In hours.</summary>
    public int offline_extra_time { get; init; }

    public string name { get; init; } = "";

    public string description { get; init; } = "";

    public string portrait { get; init; } = "";

    public string in_app { get; init; } = "";

    public string bonus_text { get; init; } = "";

    public string type { get; init; } = "";
}

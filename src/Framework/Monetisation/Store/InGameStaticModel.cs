namespace Gatehouse.Framework.Monetisation.Store;

/// <summary>A pack of one resource that is paid with another.</summary>
public record InGameStaticModel
{
    public string id { get; init; } = "";

    public string code { get; init; } = "";

    public string resource { get; init; } = "";

    public int amount { get; init; }

    public string result_resource { get; init; } = "";

    public int amount_result { get; init; }

    public string gacha { get; init; } = "";

    public string event_name { get; init; } = "";
}

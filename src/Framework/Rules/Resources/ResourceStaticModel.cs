/*
 * Holds the fixed data of one resource in properties that are themselves spelled in snake_case, so
 * renaming one changes the key that a serializer matches by name.
 */
namespace Gatehouse.Framework.Rules.Resources;

public record ResourceStaticModel
{
    public string id { get; init; } = "";

    public string resource { get; init; } = "";

    public bool is_worker { get; init; }

    /// <summary>What a new player starts with.</summary>
    public int initial { get; init; }

    public bool premium { get; init; }

    public bool is_primary { get; init; }

    public bool interpolate_conversion { get; init; }

    /// <summary>
    /// Record equality compares arrays by reference, not by their numbers.
    /// </summary>
    public int[] premium_conversion_range { get; init; } = [];

    public int[] premium_conversion_value { get; init; } = [];

    public string icon { get; init; } = "";

    public int min_warehouse_capacity { get; init; }
}

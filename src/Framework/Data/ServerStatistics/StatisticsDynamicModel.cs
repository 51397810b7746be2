using System.Globalization;

namespace Gatehouse.Framework.Data.ServerStatistics;

/// <summary>A count or a text that the server keeps of the player.</summary>
public class StatisticsDynamicModel
{
    public string id { get; set; } = "";

    public int int_value { get; set; }

    public string? string_value { get; set; }

    public int GetIntValue() => int_value;

    /// <summary>The text, or the count where the text is empty.</summary>
    public string? GetStringValue() =>
        string_value?.Length == 0 ? int_value.ToString(CultureInfo.InvariantCulture) : string_value;
}

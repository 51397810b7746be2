using System.Globalization;
using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Statistics;

/// <summary>A count or a text that the server keeps of the player.</summary>
public class StatisticsDynamicModel : IModel
{
    public string Id { get; set; } = "";

    [JsonProperty("int_value")]
    public int IntValue { get; set; }

    [JsonProperty("string_value")]
    public string? StringValue { get; set; }

    public int GetIntValue() => IntValue;

    /// <summary>The text, or the count where the text is empty.</summary>
    public string? GetStringValue() =>
        StringValue?.Length == 0 ? IntValue.ToString(CultureInfo.InvariantCulture) : StringValue;
}

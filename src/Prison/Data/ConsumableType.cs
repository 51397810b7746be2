using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gatehouse.Prison.Data;

/// <summary>The kinds of supplies. The names stand in the data, the numbers in saves.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum ConsumableType
{
    Unknown = 0,
    FoodLow = 1,
    FoodMid = 2,
    FoodHigh = 3,
    Cloth = 4,
}

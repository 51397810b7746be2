/*
 * Carries the state of one sale under snake_case JSON keys and works out the next price from the
 * base price, the multiplier and the purchases so far. The price takes no account of Limit or
 * EndTime.
 */
using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Store;

/// <summary>A sale whose price rises with each purchase.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public class IncrementalSaleDynamicModel : IModel
{
    public string Id { get; set; } = "";

    public string Prize { get; set; } = "";

    public string Type { get; set; } = "";

    public int Amount { get; set; }

    public int Limit { get; set; }

    public string Resource { get; set; } = "";

    public int BasePrice { get; set; }

    /// <summary>
    /// Raised to the power of TimesPurchased: with a BasePrice of 100 and a multiplier of 2, the
    /// first three purchases cost 100, 200 and 400. A multiplier of 1 keeps the price level.
    /// </summary>
    public int ByPurchaseMultiplier { get; set; }

    public int TimesPurchased { get; set; }

    /// <summary>In Unix seconds.</summary>
    public int EndTime { get; set; }

    /// <summary>What the next purchase costs.</summary>
    public int GetPrice() => (int)Math.Min(Math.Round(BasePrice * Math.Pow(ByPurchaseMultiplier, TimesPurchased)), int.MaxValue);
}

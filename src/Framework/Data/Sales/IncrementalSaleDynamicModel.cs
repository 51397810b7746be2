/*
 * Carries the plain state of one sale: a prize and its amount, a resource, and the base price,
 * multiplier and purchase count as separate numbers, without computing a price.
 */
namespace Gatehouse.Framework.Data.Sales;

/// <summary>A sale whose price rises with each purchase.</summary>
public class IncrementalSaleDynamicModel
{
    public string id { get; set; } = "";

    public string prize { get; set; } = "";

    public string type { get; set; } = "";

    public int amount { get; set; }

    public int limit { get; set; }

    public string resource { get; set; } = "";

    public int base_price { get; set; }

    public int by_purchase_multiplier { get; set; }

    public int times_purchased { get; set; }

    /// <summary>In Unix seconds.</summary>
    public int end_time { get; set; }
}

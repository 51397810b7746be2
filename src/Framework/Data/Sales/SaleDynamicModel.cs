namespace Gatehouse.Framework.Data.Sales;

/// <summary>A pack of the shop on sale for a while. Times are Unix seconds.</summary>
public class SaleDynamicModel
{
    public string id { get; set; } = "";

    public string in_app { get; set; } = "";

    public int start_time { get; set; }

    public int end_time { get; set; }

    public string sale_description { get; set; } = "";
}

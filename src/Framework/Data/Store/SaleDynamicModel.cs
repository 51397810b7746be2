using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Store;

/// <summary>A pack of the shop on sale for a while. Times are Unix seconds.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy))]
public class SaleDynamicModel : IModel
{
    public string Id { get; set; } = "";

    public string InApp { get; set; } = "";

    public int StartTime { get; set; }

    public int EndTime { get; set; }

    public string SaleDescription { get; set; } = "";
}

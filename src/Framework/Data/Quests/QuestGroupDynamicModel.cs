using Gatehouse.Framework.Foundation.Mvc;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>The player's present run of a group of quests. Dates are Unix seconds.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public class QuestGroupDynamicModel : IModel
{
    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    public int StartDate { get; set; }

    public int EndDate { get; set; }

    public List<string> Quests { get; set; } = [];
}

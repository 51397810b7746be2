using Newtonsoft.Json;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>The player's present run of a group of quests. Dates are Unix seconds.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public class QuestGroupDynamicModel
{
    public string id { get; set; } = "";

    public string template_id { get; set; } = "";

    public int start_date { get; set; }

    public int end_date { get; set; }

    public List<string> quests { get; set; } = [];
}

namespace Gatehouse.Framework.Data.Quests;

/// <summary>Quests that run together. Dates are Unix seconds.</summary>
public record QuestGroupStaticModel
{
    public string id { get; init; } = "";

    public int start_date { get; init; }

    public int end_date { get; init; }

    public bool active_on_register { get; init; }

    /// <summary>How many of the quests run at once.</summary>
    public int active_quests { get; init; }

    public string manager { get; init; } = "";

    public string[] quests { get; init; } = [];

    public string manager_parameter { get; init; } = "";
}

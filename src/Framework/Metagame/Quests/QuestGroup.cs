using Gatehouse.Framework.Data.Quests;

namespace Gatehouse.Framework.Metagame.Quests;

/// <summary>Quests that run together, as the player has them now. Dates are Unix seconds.</summary>
public sealed class QuestGroup(QuestGroupStaticModel template, QuestGroupDynamicModel data)
{
    public string Id => data.Id;

    public QuestGroupStaticModel Template => template;

    public QuestGroupDynamicModel Data => data;

    public int StartTime => Template.StartDate;

    public int EndTime => Template.EndDate;

    /// <summary>When the player's present run began, and when it is drawn anew.</summary>
    public int StartedTime => Data.StartDate;

    public int RefreshTime => Data.EndDate;

    /// <summary>By their ids.</summary>
    public Dictionary<string, Quest> Quests { get; } = new(data.Quests.Count);
}

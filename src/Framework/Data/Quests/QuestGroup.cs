using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Quests;

public sealed class QuestGroup(QuestGroupStaticModel template, QuestGroupDynamicModel data) : IModel
{
    public QuestGroupStaticModel Template { get; } = template;

    public QuestGroupDynamicModel Data { get; } = data;

    /// <summary>The group's quests by id, once it has been linked to them.</summary>
    public Dictionary<string, Quest> Quests { get; } = new(data.Quests.Count);

    public string Id
    {
        get => Data.Id;
        set => Data.Id = value;
    }

    public int StartTime => Template.StartDate;

    public int EndTime => Template.EndDate;

    public bool ActiveOnRegister => Template.ActiveOnRegister;

    public int ActiveQuests => Template.ActiveQuests;

    public string ManagerId => Template.Manager;

    public string ManagerParameter => Template.ManagerParameter;

    /// <summary>When the player's present run began.</summary>
    public int StartedTime => Data.StartDate;

    /// <summary>When the player gets new quests.</summary>
    public int RefreshTime => Data.EndDate;
}

using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Data.Quests;

public sealed class QuestGroup(QuestGroupStaticModel template, QuestGroupDynamicModel data) : IModel
{
    public QuestGroupStaticModel Template { get; } = template;

    public QuestGroupDynamicModel Data { get; } = data;

    /// <summary>The group's quests by id, once it has been linked to them.</summary>
    public Dictionary<string, Quest> Quests { get; } = new(data.quests.Count);

    public string Id
    {
        get => Data.id;
        set => Data.id = value;
    }

    public int StartTime => Template.start_date;

    public int EndTime => Template.end_date;

    public bool ActiveOnRegister => Template.active_on_register;

    public int ActiveQuests => Template.active_quests;

    public string ManagerId => Template.manager;

    public string ManagerParameter => Template.manager_parameter;

    /// <summary>When the player's present run began.</summary>
    public int StartedTime => Data.start_date;

    /// <summary>When the player gets new quests.</summary>
    public int RefreshTime => Data.end_date;
}

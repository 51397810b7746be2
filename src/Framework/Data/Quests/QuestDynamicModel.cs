using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using R3;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>The player's state of one quest. Lists have one entry for each goal.</summary>
[JsonObject(NamingStrategyType = typeof(SnakeCaseNamingStrategy), ItemNullValueHandling = NullValueHandling.Ignore)]
public class QuestDynamicModel
{
    private readonly ReactiveProperty<bool> _isCompleted = new(false);
    private readonly ReactiveProperty<bool> _isClaimed = new(false);

    public string Id { get; set; } = "";

    public string TemplateId { get; set; } = "";

    /// <summary>In Unix seconds.</summary>
    public int StartTime { get; set; }

    public List<float> Progress { get; set; } = [];

    public List<string> VisualProgress { get; set; } = [];

    /// <summary>What each counter had when the quest started.</summary>
    public List<int> GoalStartAmount { get; set; } = [];

    public List<bool> GoalCompleted { get; set; } = [];

    public bool IsCompleted
    {
        get => _isCompleted.Value;
        set => _isCompleted.Value = value;
    }

    public bool IsClaimed
    {
        get => _isClaimed.Value;
        set => _isClaimed.Value = value;
    }

    [JsonIgnore]
    public bool AlreadySubscribed { get; private set; }

    /// <summary>Lets the bus hear of the completion, also of one that has happened already. Only the first call counts.</summary>
    public void InitSubscriptions(MessageBusController messageBus)
    {
        if (AlreadySubscribed)
        {
            return;
        }

        AlreadySubscribed = true;
        _isCompleted.Where(isCompleted => isCompleted).Subscribe(_ => messageBus.Notify(new EventQuestCompleted(Id)));
    }

    public IDisposable SubscribeToCompletion(Action<bool> onCompletion) => _isCompleted.Subscribe(onCompletion);

    public IDisposable SubscribeToClaimed(Action<bool> onClaimed) => _isClaimed.Subscribe(onClaimed);
}

public readonly record struct EventQuestCompleted(string IdQuestCompleted) : IMessageBusEvent;

using Gatehouse.Framework.Foundation.Messages;
using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Quests;

/// <summary>The player's state of one quest. Lists have one entry for each goal.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public class QuestDynamicModel
{
    private readonly ReactiveProperty<bool> _isCompleted = new(false);
    private readonly ReactiveProperty<bool> _isClaimed = new(false);

    public string id { get; set; } = "";

    public string template_id { get; set; } = "";

    /// <summary>In Unix seconds.</summary>
    public int start_time { get; set; }

    public List<float> progress { get; set; } = [];

    public List<string> visual_progress { get; set; } = [];

    /// <summary>What each counter had when the quest started.</summary>
    public List<int> goal_start_amount { get; set; } = [];

    public List<bool> goal_completed { get; set; } = [];

    public bool is_completed
    {
        get => _isCompleted.Value;
        set => _isCompleted.Value = value;
    }

    public bool is_claimed
    {
        get => _isClaimed.Value;
        set => _isClaimed.Value = value;
    }

    [JsonIgnore]
    public bool alreadySubscribed { get; private set; }

    /// <summary>Lets the bus hear of the completion, also of one that has happened already. Only the first call counts.</summary>
    public void InitSubscriptions(IMessageBusGlobalSubscriber messageBus)
    {
        if (alreadySubscribed)
        {
            return;
        }

        alreadySubscribed = true;
        _isCompleted.Where(isCompleted => isCompleted).Subscribe(_ => messageBus.Notify(new EventQuestCompleted(id)));
    }

    public IDisposable SubscribeToCompletion(Action<bool> onCompletion) => _isCompleted.Subscribe(onCompletion);

    public IDisposable SubscribeToClaimed(Action<bool> onClaimed) => _isClaimed.Subscribe(onClaimed);
}

public readonly record struct EventQuestCompleted(string IdQuestCompleted) : IMessageBusEvent;

using R3;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>The messages that the server holds for the player, by id.</summary>
public class InBoxModel
{
    private readonly ReactiveProperty<int> _messageCount = new(0);

    /// <summary>In Unix seconds.</summary>
    public int last_refresh { get; set; }

    public Dictionary<string, Message> messages { get; set; } = [];

    /// <summary>What the badge of the inbox shows.</summary>
    public int message_count
    {
        get => _messageCount.Value;
        set => _messageCount.Value = value;
    }

    public IDisposable SubscribeToClaimed(Action<int> onClaimed) => _messageCount.Subscribe(onClaimed);
}

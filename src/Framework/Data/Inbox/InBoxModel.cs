using Newtonsoft.Json;
using R3;

namespace Gatehouse.Framework.Data.Inbox;

/// <summary>The messages that the server holds for the player, by id.</summary>
public class InBoxModel
{
    private readonly ReactiveProperty<int> _messageCount = new(0);

    /// <summary>In Unix seconds.</summary>
    [JsonProperty("last_refresh")]
    public int LastRefresh { get; set; }

    public Dictionary<string, Message> Messages { get; set; } = [];

    /// <summary>What the badge of the inbox shows.</summary>
    [JsonProperty("message_count")]
    public int MessageCount
    {
        get => _messageCount.Value;
        set => _messageCount.Value = value;
    }

    public IDisposable SubscribeToClaimed(Action<int> onClaimed) => _messageCount.Subscribe(onClaimed);
}

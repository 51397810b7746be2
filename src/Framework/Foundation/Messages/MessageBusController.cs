namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Two buses: what is posted here reaches those who subscribed to the global one first, then those of the common bus.</summary>
public sealed class MessageBusController(MessageBus messageBus) : IDisposable
{
    private readonly MessageBus _globalBus = new();

    public void SubscribeToGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent => _globalBus.Subscribe(handler);

    public void UnSubscribeFromGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent => _globalBus.UnSubscribe(handler);

    public void Subscribe<T>(Action<T> handler)
        where T : IMessageBusEvent => messageBus.Subscribe(handler);

    public void UnSubscribe<T>(Action<T> handler)
        where T : IMessageBusEvent => messageBus.UnSubscribe(handler);

    public void Notify<T>(T data)
        where T : IMessageBusEvent
    {
        _globalBus.Notify(data);
        messageBus.Notify(data);
    }

    /// <summary>Ends both buses.</summary>
    public void Dispose()
    {
        _globalBus.Dispose();
        messageBus.Dispose();
    }
}

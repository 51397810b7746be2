namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Joins the container's bus with a global one, which hears only what is posted through this controller.</summary>
public sealed class MessageBusController(IMessageBus messageBus) : IMessageBusGlobalSubscriber
{
    private IMessageBus? _globalBus = new MessageBus();
    private IMessageBus? _localBus = messageBus;

    public IMessageBus GlobalBus => _globalBus ?? throw new ObjectDisposedException(nameof(MessageBusController));

    public IMessageBus LocalBus => _localBus ?? throw new ObjectDisposedException(nameof(MessageBusController));

    public void SubscribeToGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent => GlobalBus.Subscribe(handler);

    public void UnSubscribeFromGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent => GlobalBus.UnSubscribe(handler);

    public void Subscribe<T>(Action<T> handler)
        where T : IMessageBusEvent => LocalBus.Subscribe(handler);

    public void UnSubscribe<T>(Action<T> handler)
        where T : IMessageBusEvent => LocalBus.UnSubscribe(handler);

    public void Notify<T>(T data)
        where T : IMessageBusEvent
    {
        GlobalBus.Notify(data);
        LocalBus.Notify(data);
    }

    public void Dispose()
    {
        GlobalBus.Dispose();
        LocalBus.Dispose();
        (_globalBus, _localBus) = (null, null);
    }

    internal void ClearLocalBus() => LocalBus.Dispose();
}

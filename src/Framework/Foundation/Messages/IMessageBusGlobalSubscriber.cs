namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Two buses: what is posted here reaches the global subscribers first, then those of the local bus.</summary>
public interface IMessageBusGlobalSubscriber : IMessageBus
{
    void SubscribeToGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent;

    void UnSubscribeFromGlobalBus<T>(Action<T> handler)
        where T : IMessageBusEvent;
}

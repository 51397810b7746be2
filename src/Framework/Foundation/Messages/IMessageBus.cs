namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Tells services of events without their knowing each other. An event reaches the handlers of exactly its type.</summary>
public interface IMessageBus : IDisposable
{
    /// <summary>Adds a handler behind those there are. One that is added twice runs twice.</summary>
    void Subscribe<T>(Action<T> handler)
        where T : IMessageBusEvent;

    /// <summary>Removes the latest subscription of the same method on the same object.</summary>
    void UnSubscribe<T>(Action<T> handler)
        where T : IMessageBusEvent;

    /// <summary>Calls every handler, in the order of subscription, before it returns.</summary>
    void Notify<T>(T data)
        where T : IMessageBusEvent;
}

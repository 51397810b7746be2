using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.Foundation.Messages;

/// <summary>Tells services of events without their knowing each other. An event reaches the handlers of exactly its type.</summary>
public sealed class MessageBus : IDisposable
{
    /// <summary>An <c>Action&lt;T&gt;[]</c> for each event type. Changes replace the array, so a running post keeps its own.</summary>
    private Dictionary<Type, object>? _handlers = [];

    private Dictionary<Type, object> Handlers
    {
        get
        {
            ObjectDisposedException.ThrowIf(_handlers is null, this);
            return _handlers;
        }
    }

    /// <summary>Adds a handler behind those there are. One that is added twice runs twice.</summary>
    public void Subscribe<T>(Action<T>? handler)
        where T : IMessageBusEvent
    {
        var handlers = Handlers;
        if (handler is not null)
        {
            handlers[typeof(T)] = Find<T>() is { } present ? [.. present, handler] : new[] { handler };
        }
    }

    /// <summary>Removes the latest subscription of the same method on the same object.</summary>
    public void UnSubscribe<T>(Action<T>? handler)
        where T : IMessageBusEvent
    {
        if (_handlers is null || Find<T>() is not { } present || Array.LastIndexOf(present, handler) is not (>= 0 and var index))
        {
            return;
        }

        if (present.Length == 1)
        {
            _handlers.Remove(typeof(T));
            return;
        }

        _handlers[typeof(T)] = (Action<T>[])[.. present[..index], .. present[(index + 1)..]];
    }

    /// <summary>Calls every handler, in the order of subscription, before it returns.</summary>
    public void Notify<T>(T data)
        where T : IMessageBusEvent
    {
        foreach (var handler in Find<T>() ?? [])
        {
            try
            {
                handler(data);
            }
            catch (Exception error)
            {
                Log.Exception(error, $"A handler of {typeof(T).Name} failed and is dropped");
                UnSubscribe(handler);
            }
        }
    }

    /// <summary>Whether anybody listens to this type of event.</summary>
    public bool Contains<T>()
        where T : IMessageBusEvent => Handlers.ContainsKey(typeof(T));

    /// <summary>The number of event types that somebody listens to.</summary>
    public int Count() => Handlers.Count;

    public void Clear() => Handlers.Clear();

    public void Dispose()
    {
        Clear();
        _handlers = null;
    }

    private Action<T>[]? Find<T>() => Handlers.GetValueOrDefault(typeof(T)) as Action<T>[];
}

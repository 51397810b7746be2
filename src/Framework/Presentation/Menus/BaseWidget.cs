using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Presentation.Menus;

/// <summary>For parts that live and listen only as long as their menu does, which calls them: a row, a card, a page.</summary>
public abstract class BaseWidget : Component
{
    private bool _isSubscribedToEvents;

    /// <summary>Seconds since the widget was initialised.</summary>
    public float TimeElapsed { get; private set; }

    /// <summary>The widget listens from now on.</summary>
    public void Initialize()
    {
        TimeElapsed = 0;
        InitializeInternal();
        SubscribeToEvents();
    }

    public void SubscribeToEvents()
    {
        UnSubscribeToEvents();
        SubscribeToEventsInternal();
        _isSubscribedToEvents = true;
    }

    public void UnSubscribeToEvents()
    {
        if (_isSubscribedToEvents)
        {
            UnSubscribeToEventsInternal();
            _isSubscribedToEvents = false;
        }
    }

    public virtual void Dispose()
    {
        UnSubscribeToEvents();
        DisposeInternal();
    }

    public void Tick(float deltaTime)
    {
        TimeElapsed += deltaTime;
        TickInternal(deltaTime);
    }

    protected virtual void InitializeInternal()
    {
    }

    protected virtual void DisposeInternal()
    {
    }

    protected virtual void SubscribeToEventsInternal()
    {
    }

    protected virtual void UnSubscribeToEventsInternal()
    {
    }

    protected virtual void TickInternal(float deltaTime)
    {
    }
}

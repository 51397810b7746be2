using System.Diagnostics.CodeAnalysis;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Waiting;

namespace Gatehouse.Engine.Scenes;

/// <summary>Is called in every frame while it is active, unless its <see cref="Component.NextTurn"/> comes later.</summary>
public interface IUpdated
{
    /// <summary>Somebody else updates it, so it is no part of the frames.</summary>
    bool IsLeftToOthers => false;

    void Update(float seconds);
}

/// <summary>
/// What an object of a scene can do. Scene files set the members marked with <see cref="FieldAttribute"/>,
/// the scene's container those marked with <see cref="Wiring.InjectAttribute"/>.
/// </summary>
public abstract class Component : IWaitOwner
{
    private CancellationTokenSource? _lifetime;
    private bool _enabled = true;
    private bool _created;

    /// <summary>The object that carries this component.</summary>
    [AllowNull]
    public SceneObject Object { get; internal set; }

    [Field]
    public virtual bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            Refresh();
        }
    }

    /// <summary>Switched on, on an object that is active in a running scene.</summary>
    public bool IsActive { get; private set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>The game's time before which it needs no update. Whoever never sets it has a turn in every frame.</summary>
    public double NextTurn { get; set; }

    /// <summary>Ends when the component is destroyed, its object switched off, or <see cref="StopWaits"/> called.</summary>
    public CancellationToken Lifetime
    {
        get
        {
            if (IsDestroyed)
            {
                return new CancellationToken(true);
            }

            _lifetime ??= new CancellationTokenSource();
            return _lifetime.Token;
        }
    }

    /// <summary><see cref="OnStart"/> is still owed.</summary>
    internal bool StartIsDue { get; set; }

    public void StopWaits()
    {
        var ended = _lifetime;
        _lifetime = null;
        ended?.Cancel();
    }

    /// <summary>Called once, at the moment when the component first becomes active.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Called once, before the first frame that it is active in.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnActivate()
    {
    }

    protected virtual void OnDeactivate()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>Brings <see cref="IsActive"/> up to date and calls the hooks that belong to the change.</summary>
    internal void Refresh()
    {
        var active = _enabled && !IsDestroyed && Object is { ActiveInHierarchy: true };
        if (active == IsActive)
        {
            return;
        }

        if (!_created)
        {
            // The hook may switch the component off again.
            _created = true;
            StartIsDue = true;
            Call(static it => it.OnCreate());
            Refresh();
            return;
        }

        IsActive = active;
        if (active)
        {
            Object.Scene?.Running.Add(this);
            Call(static it => it.OnActivate());
        }
        else
        {
            Call(static it => it.OnDeactivate());
        }
    }

    internal void Start()
    {
        StartIsDue = false;
        Call(static it => it.OnStart());
    }

    internal void End()
    {
        if (IsDestroyed)
        {
            return;
        }

        IsDestroyed = true;
        Refresh();
        StopWaits();
        if (_created)
        {
            Call(static it => it.OnDestroy());
        }
    }

    // The hooks are passed as they are: components go on and off often, and a delegate for each would be garbage.
    private void Call(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"{GetType().Name} on {Object.Path}");
        }
    }
}

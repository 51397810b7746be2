using Autofac;
using Gatehouse.Engine;
using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Machines;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.World.Machines;

/// <summary>
/// Makes a tree of the state machines on an object and below it. The enabled ones are ticked from the top down,
/// and events go to the deepest of them.
/// </summary>
public class Fsm : Component
{
    private const string NoneBelow = "Main";

    [Inject(Optional = true)]
    private ILifetimeScope? _container;

    [Inject(Optional = true)]
    private MachineLibrary? _library;

    [Inject(Optional = true)]
    private IClock? _clock;

    private StateMachine? _fsm;

    /// <summary>All machines below this one, at any depth, in the order of the tree.</summary>
    private Fsm[] _children = [];

    private HashSet<string>? _missing;

    /// <summary>The machine, or the file of machines, that is put on the object; empty when it has one already.</summary>
    [Field]
    public string Machine { get; set; } = "";

    [Field]
    public bool IsManualUpdate { get; set; } = true;

    public string Name => Object.Name;

    /// <summary>The name of the first enabled machine below, or "Main".</summary>
    public string FsmEnabled => FirstEnabled?.Name ?? NoneBelow;

    /// <summary>The nearest machine above.</summary>
    public Fsm? Parent { get; private set; }

    public bool IsEnabled => _fsm is { Enabled: true };

    /// <summary>The machine at the top of the tree.</summary>
    public Fsm Root => Parent is null ? this : Parent.Root;

    /// <summary>The machine that events sent to this one reach.</summary>
    public Fsm Deepest => FirstEnabled?.Deepest ?? this;

    /// <summary>What the machine stands for in the life of its owner, as its file says.</summary>
    public string Tag => _fsm?.Definition?.Tag ?? "";

    protected Fsm? FirstEnabled
    {
        get
        {
            foreach (var child in _children)
            {
                if (child.IsEnabled)
                {
                    return child;
                }
            }

            return null;
        }
    }

    /// <summary>Finds the tree and leaves all of it disabled.</summary>
    public void Initialize()
    {
        _fsm = Object.Get<StateMachine>() ?? Build();
        var below = new List<Fsm>();
        AddBelow(Object, below);
        _children = [.. below];
        Parent = Object.Parent?.GetAbove<Fsm>();
        if (_fsm is not null)
        {
            _fsm.IsManualUpdate = IsManualUpdate;
            _fsm.Above = Parent?._fsm;
            if (_container is not null)
            {
                _fsm.Definition?.Inject(_container);
            }
        }

        foreach (var child in _children)
        {
            child.Initialize();
        }

        Disable();
        InitializeInternal();
    }

    public void Dispose()
    {
        DisposeInternal();
        Disable();
        _fsm?.Owner = null;
        foreach (var child in _children)
        {
            child.Dispose();
        }
    }

    /// <summary>Updates the enabled machines from the top down, unless all of them wait.</summary>
    public void Tick(float deltaTime)
    {
        if (_fsm is not null && !(_fsm.NextTurn > _clock?.Time) && _fsm is { Enabled: true, Definition: not null })
        {
            _fsm.UpdateOnce(deltaTime);
            if (FirstEnabled is { } child)
            {
                child.Tick(deltaTime);
                _fsm.NextTurn = Math.Min(_fsm.NextTurn, child._fsm!.NextTurn);
            }
        }
    }

    public void Enable()
    {
        if (_fsm is not null)
        {
            _fsm.Enabled = true;
        }
    }

    public void Disable()
    {
        foreach (var child in _children)
        {
            if (child.IsEnabled)
            {
                child.Disable();
            }
        }

        if (_fsm is not null)
        {
            _fsm.Enabled = false;
        }
    }

    /// <summary>Tells the machine, and those below it, whom they drive.</summary>
    public virtual void SetReferences(object controller)
    {
        if (_fsm is not null)
        {
            _fsm.Owner = controller;
        }

        foreach (var child in _children)
        {
            child.SetReferences(controller);
        }
    }

    /// <summary>The event goes to the deepest enabled machine.</summary>
    public void SendEvent(string eventName)
    {
        if (FirstEnabled is { } child)
        {
            child.SendEvent(eventName);
        }
        else
        {
            _fsm?.SendEvent(eventName);
        }
    }

    /// <summary>Sets a variable of this machine and of all below it.</summary>
    public void SetGlobal<T>(string name, T value)
    {
        Set(name, value);
        foreach (var child in _children)
        {
            child.Set(name, value);
        }
    }

    public void Set<T>(string name, T value)
    {
        if (Find<T>(name) is { } variable)
        {
            variable.Value = value;
        }
    }

    /// <summary>The value of a variable, or nothing when the machine has none of that name and type.</summary>
    public T? Get<T>(string name) => Find<T>(name) is { } variable ? variable.Value : default;

    protected virtual void InitializeInternal()
    {
    }

    protected virtual void DisposeInternal()
    {
    }

    /// <summary>Puts the machine on the object, and each other one of its file on a child of its own.</summary>
    private StateMachine? Build()
    {
        if (Machine.Length == 0 || _library?.Find(Machine) is not { } main)
        {
            return null;
        }

        IsManualUpdate = main.File.IsManualUpdate;
        foreach (var machine in main.File.Machines)
        {
            if (machine != main)
            {
                // Hundreds of people have dozens of these: asking the container for each would take most of the time.
                var fsm = (Fsm)Activator.CreateInstance(GetType())!;
                (fsm._container, fsm._library, fsm._clock, fsm.IsManualUpdate) = (_container, _library, _clock, IsManualUpdate);
                var child = new SceneObject(machine.ShortName);
                child.Add(new StateMachine(machine));
                child.Add(fsm);
                child.SetParent(Object, keepWorldPlace: false);
            }
        }

        return (StateMachine)Object.Add(new StateMachine(main));
    }

    private static void AddBelow(SceneObject item, List<Fsm> found)
    {
        for (var i = 0; i < item.Children.Count; i++)
        {
            var child = item.Children[i];
            if (child.Get<Fsm>() is { } machine)
            {
                found.Add(machine);
            }

            AddBelow(child, found);
        }
    }

    /// <summary>The variable of that name and type. A missing one is reported once.</summary>
    private MachineVariable<T>? Find<T>(string name)
    {
        var found = _fsm?.Variable<T>(name);
        if (found is null && (_missing ??= new HashSet<string>(StringComparer.Ordinal)).Add(name))
        {
            Log.Error($"Fsm {Name} has no variable named {name}");
        }

        return found;
    }
}

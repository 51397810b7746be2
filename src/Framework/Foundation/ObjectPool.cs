using System.Numerics;
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation;

/// <summary>A pool that scene files set up, of whole objects. It grows as needed and never shrinks by itself.</summary>
public sealed class ObjectPool : Component, IInitializable, IDisposable
{
    private readonly List<PoolElement> _elements = [];
    private bool _isInitialized;

    /// <summary>Where free objects wait, in the world.</summary>
    [Field]
    private readonly Vector3 _pooledPosition = default;

    [Field]
    private readonly int _initialElements = 0;

    /// <summary>Off, a free object stays where its user left it.</summary>
    [Field]
    private readonly bool _reparentOnFree = true;

    [Field]
    private readonly SceneObject? _pooledParent = null;

    [Field]
    private readonly SceneObject _template = null!;

    /// <summary>Objects that stand in the scene already and belong to the pool.</summary>
    [Field]
    private readonly SceneObject[] _pooledElements = [];

    [Inject]
    private readonly ILifetimeScope _container = null!;

    [Inject]
    private readonly SceneService _scenes = null!;

    /// <summary>Every object of the pool, in the order in which they came.</summary>
    public IEnumerable<SceneObject> Objects => _elements.Select(element => element.SceneObject);

    public IEnumerable<SceneObject> UsedObjects => _elements.Where(element => element.IsUsed).Select(element => element.SceneObject);

    /// <summary>Fills the pool. Only the first call does something.</summary>
    public void Initialize()
    {
        if (_isInitialized)
        {
            return;
        }

        _isInitialized = true;
        foreach (var present in _pooledElements)
        {
            Register(present);
        }

        while (_elements.Count < _initialElements)
        {
            Expand();
        }
    }

    /// <summary>A free object, or a new one, switched on.</summary>
    public SceneObject Provide()
    {
        _elements.RemoveAll(static element => !element.SceneObject.Exists());
        var element = _elements.Find(static element => !element.IsUsed) ?? Expand();
        element.IsUsed = true;
        element.SceneObject.Active = true;
        return element.SceneObject;
    }

    /// <returns>Whether the object is the pool's.</returns>
    public bool Free(SceneObject target)
    {
        if (Find(target) is not { } element)
        {
            return false;
        }

        element.IsUsed = false;
        if (_reparentOnFree)
        {
            PutAway(target);
        }

        target.Active = false;
        return true;
    }

    public void FreeAll()
    {
        foreach (var target in Objects.ToArray())
        {
            Free(target);
        }
    }

    /// <summary>Destroys one object of the pool.</summary>
    /// <returns>Whether the object was the pool's.</returns>
    public bool Unregister(SceneObject target)
    {
        if (Find(target) is not { } element)
        {
            return false;
        }

        _elements.Remove(element);
        target.Destroy();
        return true;
    }

    /// <summary>Destroys every object, also those in use. The pool can make new ones afterwards.</summary>
    public void Dispose()
    {
        foreach (var target in Objects.ToArray())
        {
            target.Destroy();
        }

        _elements.Clear();
    }

    private PoolElement? Find(SceneObject target) => _elements.Find(element => element.SceneObject == target);

    private PoolElement Expand() => Register(_scenes.Instantiate(_template, _pooledParent, _container));

    private PoolElement Register(SceneObject target)
    {
        PutAway(target);
        target.Active = false;
        var element = new PoolElement(target);
        _elements.Add(element);
        return element;
    }

    private void PutAway(SceneObject target)
    {
        target.SetParent(_pooledParent);
        target.WorldPosition = _pooledPosition;
    }

    private sealed class PoolElement(SceneObject sceneObject)
    {
        public SceneObject SceneObject => sceneObject;

        public bool IsUsed { get; set; }
    }
}

using Autofac;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation;

/// <summary>A pool of copies of one template, all kept below one object. It grows as needed and never shrinks by itself.</summary>
public sealed class InternalPool<T> : IDisposable
    where T : Component
{
    private readonly T _template;
    private readonly SceneObject _container;
    private readonly ILifetimeScope _injector;
    private readonly List<PooledObject> _pooledObjects;

    /// <param name="template">What new objects are copied from.</param>
    /// <param name="container">The parent of free objects. Those of the type that it holds already belong to the pool.</param>
    /// <param name="initialSize">How many objects there are before the first is wanted.</param>
    /// <param name="injector">Gives every object its services.</param>
    public InternalPool(T template, SceneObject container, int initialSize, ILifetimeScope injector)
    {
        (_template, _container, _injector) = (template, container, injector);
        _pooledObjects = new List<PooledObject>(initialSize);
        foreach (var present in container.GetAllBelow<T>(includeInactive: true))
        {
            Register(present);
        }

        while (Size < initialSize)
        {
            Expand();
        }
    }

    public int Size => _pooledObjects.Count;

    /// <summary>A free object, or a new one, switched on.</summary>
    /// <param name="prepare">Has its turn before the object is switched on.</param>
    public T Spawn(Action<T>? prepare = null)
    {
        _pooledObjects.RemoveAll(static entry => !entry.SceneObject.Exists());
        var entry = _pooledObjects.Find(static entry => !entry.IsUsed) ?? Expand();
        entry.IsUsed = true;
        prepare?.Invoke(entry.SceneObject);
        entry.SceneObject.Object.Active = true;
        return entry.SceneObject;
    }

    /// <summary>Takes an object back. One that is not the pool's stays as it is.</summary>
    public void Despawn(T element)
    {
        if (!element.Exists() || Find(element) is not { } entry)
        {
            return;
        }

        entry.IsUsed = false;
        element.Object.SetParent(_container);
        element.Object.Active = false;
        element.Object.Position = default;
    }

    /// <summary>Destroys every object, also those in use. The pool can make new ones afterwards.</summary>
    public void Dispose()
    {
        foreach (var entry in _pooledObjects)
        {
            entry.SceneObject.Object.Destroy();
        }

        _pooledObjects.Clear();
    }

    private PooledObject? Find(T element)
    {
        foreach (var entry in _pooledObjects)
        {
            if (entry.SceneObject == element)
            {
                return entry;
            }
        }

        return null;
    }

    private PooledObject Expand()
    {
        var made = Templates.Copy(_template.Object);
        made.Active = false;
        made.SetParent(_container, keepWorldPlace: false);
        return Register(made.Get<T>()!);
    }

    private PooledObject Register(T sceneObject)
    {
        SceneService.Inject(sceneObject.Object, _injector);
        sceneObject.Object.Active = false;
        var entry = new PooledObject(sceneObject);
        _pooledObjects.Add(entry);
        return entry;
    }

    private sealed class PooledObject(T sceneObject)
    {
        public T SceneObject => sceneObject;

        public bool IsUsed { get; set; }
    }
}

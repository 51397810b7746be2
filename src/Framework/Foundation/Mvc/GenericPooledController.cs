using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Shows any number of models of any type, in the views of the pool on the same object.</summary>
public sealed class GenericPooledController : Component, IInitializable, IDisposable
{
    private ObjectPool? _pool;

    /// <summary>What a <see cref="PooledByTypeController"/> asks for to get these views.</summary>
    [Field]
    public string Type { get; private set; } = "";

    private ObjectPool Pool
    {
        get
        {
            Initialize();
            return _pool!;
        }
    }

    public void Initialize()
    {
        if (_pool is null)
        {
            _pool = Object.Get<ObjectPool>() ?? throw new InvalidOperationException($"{Object.Path} needs an ObjectPool");
            _pool.Initialize();
        }
    }

    /// <summary>Destroys every view.</summary>
    public void Dispose()
    {
        _pool?.Dispose();
        _pool = null;
    }

    public View Show(object? model)
    {
        var view = Pool.Provide().Get<View>()
            ?? throw new InvalidOperationException($"The objects of {Object.Path} carry no view");
        view.UpdateView(model);
        return view;
    }

    public bool FreeView(View? view)
    {
        view?.Clean();
        return view is null || Pool.Free(view.Object);
    }

    public bool FreeView(object? model) =>
        model is null || (Views(Pool.Objects).FirstOrDefault(view => view.BaseModel == model) is { } shown && FreeView(shown));

    /// <summary>Takes every view back, without its model.</summary>
    public void FreeAll()
    {
        foreach (var view in Views(Pool.UsedObjects).ToArray())
        {
            FreeView(view);
        }
    }

    public SceneObject? Find(Predicate<SceneObject> predicate) =>
        Pool.UsedObjects.FirstOrDefault(used => used.Exists() && predicate(used));

    public R? Find<T, R>(Predicate<T> predicate)
        where T : class
        where R : View<T> =>
        Views(Pool.UsedObjects).OfType<R>().FirstOrDefault(view => view.Model is { } model && predicate(model));

    private static IEnumerable<View> Views(IEnumerable<SceneObject> objects) =>
        objects.Select(made => made.Get<View>()).OfType<View>();
}

using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Shows any number of models, in views from the pool that is set or that its own object carries.</summary>
public abstract class PooledController<T, R> : Controller<T, R>
    where T : class
    where R : View<T>
{
    [Field]
    private ObjectPool? _pool;

    private bool _isInitialized;

    private ObjectPool Pool
    {
        get
        {
            Initialize();
            return _pool!;
        }
    }

    public override void Initialize()
    {
        if (_isInitialized)
        {
            return;
        }

        _isInitialized = true;
        _pool ??= Object.Get<ObjectPool>() ?? throw new InvalidOperationException($"{Object.Path} needs an ObjectPool");
        _pool.Initialize();
    }

    /// <summary>Leaves the pool as it is.</summary>
    public override void Dispose() => _isInitialized = false;

    public override R? Find(Predicate<T> predicate) =>
        Pool.UsedObjects.Select(used => used.Get<R>()).FirstOrDefault(view => view?.Model is { } model && predicate(model));

    public override bool FreeView(R? view)
    {
        view?.Clean();
        return view is null || Pool.Free(view.Object);
    }

    public override bool FreeView(T? model) =>
        model is null || (Pool.Objects.Select(made => made.Get<R>()).FirstOrDefault(view => view?.Model == model) is { } shown && FreeView(shown));

    /// <summary>Takes every view back. They keep their models until they show others.</summary>
    public void FreeAll() => Pool.FreeAll();

    protected override R ProvideView() =>
        Pool.Provide().Get<R>() ?? throw new InvalidOperationException($"The objects of {Object.Path} carry no {typeof(R).Name}");
}

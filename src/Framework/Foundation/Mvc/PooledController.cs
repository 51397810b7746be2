namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>For models that come and go: shows any number of them, in views from the pool on the same object.</summary>
public abstract class PooledController<T, R> : Controller<T, R>
    where T : class, IModel
    where R : View<T>
{
    private ObjectPool Pool => this.GetPool();

    public override void Initialize() => this.GetPool();

    /// <summary>The views stay with their pool.</summary>
    public override void Dispose()
    {
    }

    public override R? Find(Predicate<T> predicate) =>
        Pool.UsedObjects.Views<R>().FirstOrDefault(view => view.Model is { } model && predicate(model));

    public override bool FreeView(T? model) => Pool.FreeView(model);

    public override bool FreeView(R? view) => Pool.FreeView(view);

    /// <summary>Takes every view back. They keep their models until they show others.</summary>
    public void FreeAll() => Pool.FreeAll();

    protected override R ProvideView() => Pool.ProvideView<R>();

    protected override void OnViewDestroyed(View<T> view)
    {
        base.OnViewDestroyed(view);
        Object.Get<ObjectPool>()?.Unregister(view.Object);
    }
}

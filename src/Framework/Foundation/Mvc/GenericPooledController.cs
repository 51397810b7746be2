using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Shows any number of models of any type, in views from the pool on the same object.</summary>
public sealed class GenericPooledController : Component, IController, IInitializable, IDisposable
{
    /// <summary>What a <see cref="PooledByTypeController"/> asks for to get these views.</summary>
    [Field]
    public string Type { get; private set; } = "";

    private ObjectPool Pool => this.GetPool();

    public void Initialize() => this.GetPool();

    /// <summary>Destroys every view.</summary>
    public void Dispose() => Pool.Dispose();

    public IUpdatableView Show(IModel? model)
    {
        var view = Pool.ProvideView<IUpdatableView>();
        view.UpdateView(model);
        return view;
    }

    public bool FreeView(IModel? model) => Pool.FreeView(model);

    public bool FreeView(IUpdatableView? view) => Pool.FreeView(view);

    /// <summary>Takes every view back, without its model.</summary>
    public void FreeAll()
    {
        foreach (var view in Pool.UsedObjects.Views<IUpdatableView>().ToArray())
        {
            FreeView(view);
        }
    }

    public SceneObject? Find(Predicate<SceneObject> predicate) =>
        Pool.UsedObjects.FirstOrDefault(used => used.Exists() && predicate(used));

    public R? Find<T, R>(Predicate<T> predicate)
        where T : class, IModel
        where R : View<T> =>
        Pool.UsedObjects.Views<R>().FirstOrDefault(view => view.Model is { } model && predicate(model));
}

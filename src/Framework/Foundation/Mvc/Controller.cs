using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Shows models of one type in views of one type. Models and views of other types count as none.</summary>
public abstract class Controller<T, R> : Component, IController, IInitializable, IDisposable
    where T : class, IModel
    where R : View<T>
{
    public abstract void Initialize();

    public abstract void Dispose();

    /// <summary>The view in use whose model fits, or none.</summary>
    public abstract R? Find(Predicate<T> predicate);

    public abstract bool FreeView(T? model);

    public abstract bool FreeView(R? view);

    public virtual R Show(T? model)
    {
        var view = ProvideView();
        view.UpdateView(model);
        return view;
    }

    /// <summary>Shows the model right at an object, upright and in its own size.</summary>
    public R Show(T? model, SceneObject parent)
    {
        var view = Show(model);
        view.Object.SetParent(parent);
        view.Object.Position = Vector3.Zero;
        view.Object.WorldRotation = Quaternion.Identity;
        view.Object.Scale = Vector3.One;
        return view;
    }

    IUpdatableView IController.Show(IModel? model) => Show(model as T);

    bool IController.FreeView(IModel? model) => FreeView(model as T);

    bool IController.FreeView(IUpdatableView? view) => FreeView(view as R);

    protected abstract R ProvideView();

    /// <summary>For controllers that want to hear when a view is destroyed.</summary>
    protected virtual void RegisterView(R view) => view.Destroyed += OnViewDestroyed;

    protected virtual void UnregisterView(R view) => view.Destroyed -= OnViewDestroyed;

    protected virtual void OnViewDestroyed(View<T> view) => UnregisterView((R)view);
}

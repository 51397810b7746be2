using System.Numerics;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Shows models of one type in views of one type.</summary>
public abstract class Controller<T, R> : Component, IInitializable, IDisposable
    where T : class
    where R : View<T>
{
    public abstract void Initialize();

    public abstract void Dispose();

    /// <summary>The view in use whose model fits, or none.</summary>
    public abstract R? Find(Predicate<T> predicate);

    public abstract bool FreeView(R? view);

    /// <summary>Takes back the view that shows this very model.</summary>
    public abstract bool FreeView(T? model);

    public R Show(T? model)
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

    protected abstract R ProvideView();
}

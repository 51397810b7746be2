using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Draws one model. It holds on to it and never copies it.</summary>
public abstract class View<T> : Component, IUpdatableView, IUpdatableView<T>
    where T : class, IModel
{
    public event Action<View<T>>? Destroyed;

    public T? Model { get; private set; }

    public IModel? BaseModel
    {
        get => Model;
        set => Model = value as T;
    }

    public SceneObject ViewObject => Object;

    public void UpdateView(IModel? model) => UpdateView(model as T);

    public virtual void UpdateView(T? model)
    {
        Object.Active = true;
        Model = model;
        Show(model);
    }

    public virtual void Clean() => Model = null;

    protected abstract void Show(T? model);

    protected override void OnDestroy() => Destroyed?.Invoke(this);
}

using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Something on the screen that shows one model, of whichever type.</summary>
public abstract class View : Component
{
    public abstract object? BaseModel { get; }

    /// <summary>Shows a model. One of another type counts as none.</summary>
    public abstract void UpdateView(object? model);

    /// <summary>Forgets the model. The object stays as it is.</summary>
    public abstract void Clean();
}

/// <summary>Draws one model. It holds on to it and never copies it.</summary>
public abstract class View<T> : View
    where T : class
{
    public T? Model { get; private set; }

    public sealed override object? BaseModel => Model;

    public override void UpdateView(object? model)
    {
        Object.Active = true;
        Model = model as T;
        Show(Model);
    }

    public override void Clean() => Model = null;

    protected abstract void Show(T? model);
}

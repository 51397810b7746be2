using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

public interface IModelRelated
{
    IModel? BaseModel { get; set; }
}

public interface IObjectRelated
{
    SceneObject ViewObject { get; }
}

/// <summary>Something on the screen that shows one model, of whichever type.</summary>
public interface IUpdatableView : IObjectRelated, IModelRelated
{
    void UpdateView(IModel? model);

    /// <summary>Forgets the model. The object stays as it is.</summary>
    void Clean();
}

/// <summary>Something on the screen that shows one model of a type.</summary>
public interface IUpdatableView<in T>
{
    void UpdateView(T? model);

    void Clean();
}

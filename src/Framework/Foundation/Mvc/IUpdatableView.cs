using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

public interface IModelRelated
{
    /// <summary>A model of a type that isn't shown here counts as none.</summary>
    IModel? BaseModel { get; set; }
}

public interface IObjectRelated
{
    SceneObject ViewObject { get; }
}

/// <summary>Shows one model at a time, of whichever type.</summary>
public interface IUpdatableView : IObjectRelated, IModelRelated
{
    void UpdateView(IModel? model);

    /// <summary>Forgets the model. The object stays as it is.</summary>
    void Clean();
}

/// <summary>Shows one model at a time, of one type.</summary>
public interface IUpdatableView<in T>
{
    void UpdateView(T? model);

    /// <inheritdoc cref="IUpdatableView.Clean"/>
    void Clean();
}

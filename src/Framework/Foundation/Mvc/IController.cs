namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Hands out views of models and takes them back.</summary>
public interface IController
{
    IUpdatableView Show(IModel? model);

    /// <summary>Takes back the view that shows this very model.</summary>
    bool FreeView(IModel? model);

    bool FreeView(IUpdatableView? view);
}

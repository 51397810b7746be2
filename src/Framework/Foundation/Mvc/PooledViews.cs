using Gatehouse.Engine.Scenes;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>What controllers do with a pool whose objects carry views.</summary>
internal static class PooledViews
{
    /// <summary>The pool that the controller's own object carries, filled.</summary>
    public static ObjectPool GetPool(this Component controller)
    {
        var pool = controller.Object.Get<ObjectPool>() ?? throw new InvalidOperationException($"{controller.Object.Path} needs an ObjectPool");
        pool.Initialize();
        return pool;
    }

    public static R ProvideView<R>(this ObjectPool pool)
        where R : class =>
        pool.Provide().Get<R>() ?? throw new InvalidOperationException($"The objects of {pool.Object.Path} carry no {typeof(R).Name}");

    public static IEnumerable<R> Views<R>(this IEnumerable<SceneObject> objects)
        where R : class =>
        objects.Select(made => made.Get<R>()).OfType<R>();

    /// <summary>Without a view there is nothing to do, and that is done.</summary>
    public static bool FreeView(this ObjectPool pool, IUpdatableView? view)
    {
        view?.Clean();
        return view is null || pool.Free(view.ViewObject);
    }

    /// <summary>Takes back the first view that shows this very model.</summary>
    public static bool FreeView(this ObjectPool pool, IModel? model) =>
        model is null || (pool.Objects.Views<IUpdatableView>().FirstOrDefault(view => view.BaseModel == model) is { } shown && pool.FreeView(shown));
}

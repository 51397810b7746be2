using Gatehouse.Engine.Logging;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>For scenes that show models of many types: their views are asked for by name.</summary>
public sealed class PooledByTypeController : Component, IInitializable, IDisposable
{
    [Field]
    private readonly GenericPooledController[] _pools = [];

    public void Initialize() => Array.ForEach(_pools, pool => pool.Initialize());

    public void Dispose() => Array.ForEach(_pools, pool => pool.Dispose());

    /// <returns>None, and a warning, when no views have this type.</returns>
    public GenericPooledController? FindPool(string type)
    {
        var found = Array.Find(_pools, pool => pool.Type == type);
        if (found is null)
        {
            Log.Warning($"Controller {Object.Name} does not support the type {type}");
        }

        return found;
    }

    public IUpdatableView? Show(string type, IModel? model) => FindPool(type)?.Show(model);

    public bool FreeView(string type, IUpdatableView? view) => FindPool(type)?.FreeView(view) == true;

    public bool FreeView(string type, IModel? model) => FindPool(type)?.FreeView(model) == true;

    public bool FreeView(IUpdatableView? view) => Array.Exists(_pools, pool => pool.FreeView(view));

    public bool FreeView(IModel? model) => Array.Exists(_pools, pool => pool.FreeView(model));

    public void FreeAll() => Array.ForEach(_pools, pool => pool.FreeAll());
}

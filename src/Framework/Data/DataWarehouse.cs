using System.Collections;
using Gatehouse.Engine.Logging;
using Gatehouse.Framework.Foundation.Collections;

namespace Gatehouse.Framework.Data;

public class DataWarehouse<T> : IWarehouse<T>
    where T : class
{
    private readonly OrderedDictionary<string, T> _models = [];

    /// <summary>The objects that wait for others.</summary>
    public LinkedQueue<T> FailedElements { get; } = new();

    public void Register(string id, T model)
    {
        if (_models.TryAdd(id, model))
        {
            FailedElements.Enqueue(model);
        }
        else
        {
            Log.Warning($"#Warehouse# Model element with id {id} is already in warehouse {GetType().Name}");
        }
    }

    public void Unregister(string id)
    {
        if (_models.Remove(id, out var model))
        {
            FailedElements.Remove(model);
        }
        else
        {
            Log.Warning($"#Warehouse# Model elemen with id {id} is not registered in the warehouse {GetType().Name}");
        }
    }

    public void RegisterAndResolve(string id, T model)
    {
        Register(id, model);
        ResolveReferences(id);
    }

    public T? Find(string? id) => id is null ? null : _models.GetValueOrDefault(id);

    public IEnumerable<T> Find(Func<T, bool> filter) => _models.Values.Where(filter);

    public void Clear()
    {
        _models.Clear();
        FailedElements.Clear();
    }

    public bool ResolveReferences(string id)
    {
        if (!_models.TryGetValue(id, out var model))
        {
            return false;
        }

        var isLinked = ResolveReferences(model);
        if (isLinked)
        {
            FailedElements.Remove(model);
        }

        return ResolveFailed() || isLinked;
    }

    /// <summary>Links one object to those it refers to. Most refer to none.</summary>
    public virtual bool ResolveReferences(T model) => true;

    public bool ResolveAllReferences()
    {
        FailedElements.Clear();
        foreach (var model in _models.Values)
        {
            if (!ResolveReferences(model))
            {
                FailedElements.Enqueue(model);
            }
        }

        return FailedElements.Count == 0 || ResolveFailed();
    }

    public bool ResolvePending() => ResolveFailed() || ResolveFailed();

    public bool ResolveFailed()
    {
        for (var waiting = FailedElements.Count; waiting > 0; waiting--)
        {
            var model = FailedElements.Dequeue();
            if (!ResolveReferences(model))
            {
                FailedElements.Enqueue(model);
            }
        }

        return FailedElements.Count == 0;
    }

    public IEnumerator<T> GetEnumerator() => _models.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

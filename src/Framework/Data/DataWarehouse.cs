using System.Collections;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Framework.Data;

/// <summary>
/// Living objects by id, in the order in which they came. An object that refers to others is linked to them once they are
/// there; until then it waits, and every pass tries again.
/// </summary>
public class DataWarehouse<T> : IEnumerable<T>
    where T : class
{
    private readonly OrderedDictionary<string, T> _models = [];

    /// <summary>The objects that wait for others.</summary>
    public LinkedList<T> FailedElements { get; } = [];

    /// <summary>Adds an object. One whose id is taken is dropped with a warning.</summary>
    public void Register(string id, T model)
    {
        if (_models.TryAdd(id, model))
        {
            FailedElements.AddLast(model);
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

    /// <summary>Links one object, then all that wait.</summary>
    /// <returns>Whether this one is linked, or nothing waits any more. False for an unknown id.</returns>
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

    /// <summary>Links every object anew.</summary>
    public bool ResolveAllReferences()
    {
        FailedElements.Clear();
        foreach (var model in _models.Values)
        {
            if (!ResolveReferences(model))
            {
                FailedElements.AddLast(model);
            }
        }

        return FailedElements.Count == 0 || ResolveFailed();
    }

    /// <summary>Links what waits, in two passes if need be: the first may have made the second possible.</summary>
    public bool ResolvePending() => ResolveFailed() || ResolveFailed();

    /// <summary>Tries each object that waits once.</summary>
    public bool ResolveFailed()
    {
        for (var waiting = FailedElements.Count; waiting > 0; waiting--)
        {
            var model = FailedElements.First!.Value;
            FailedElements.RemoveFirst();
            if (!ResolveReferences(model))
            {
                FailedElements.AddLast(model);
            }
        }

        return FailedElements.Count == 0;
    }

    public IEnumerator<T> GetEnumerator() => _models.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

namespace Gatehouse.Framework.Data;

/// <summary>
/// Living objects by id, in the order in which they came. An object that refers to others is linked to them once they are
/// there; until then it waits, and every pass tries again.
/// </summary>
public interface IWarehouse<T> : IEnumerable<T>
    where T : class
{
    /// <summary>Adds an object. One whose id is taken is dropped with a warning.</summary>
    void Register(string id, T model);

    void Unregister(string id);

    void RegisterAndResolve(string id, T model);

    T? Find(string? id);

    IEnumerable<T> Find(Func<T, bool> filter);

    void Clear();

    /// <summary>Links one object, then all that wait.</summary>
    /// <returns>Whether this one is linked, or nothing waits any more. False for an unknown id.</returns>
    bool ResolveReferences(string id);

    bool ResolveReferences(T model);

    /// <summary>Links every object anew.</summary>
    bool ResolveAllReferences();

    /// <summary>Links what waits, in two passes if need be: the first may have made the second possible.</summary>
    bool ResolvePending();

    /// <summary>Tries each object that waits once.</summary>
    bool ResolveFailed();
}

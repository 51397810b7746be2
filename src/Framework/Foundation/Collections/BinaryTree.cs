namespace Gatehouse.Framework.Foundation.Collections;

/// <summary>Items in their own order, none of them twice.</summary>
public sealed class BinaryTree<T>
    where T : IComparable<T>
{
    private readonly SortedSet<T> _items = [];

    public bool IsEmpty => _items.Count == 0;

    public int NodeCount => _items.Count;

    public int Count() => NodeCount;

    public void Insert(T data)
    {
        if (!_items.Add(data))
        {
            throw new DuplicateItemException($"Duplicated item {data}");
        }
    }

    public void Remove(T data)
    {
        if (!_items.Remove(data))
        {
            throw new ItemNotFoundException($"Not found{data}");
        }
    }

    /// <returns>The stored item that compares equal, or the type's default.</returns>
    public T? Find(T data) => _items.TryGetValue(data, out var found) ? found : default;

    /// <returns>The type's default when the tree is empty.</returns>
    public T? FindMin() => _items.Min;

    /// <returns>The type's default when the tree is empty.</returns>
    public T? FindMax() => _items.Max;

    /// <exception cref="InvalidOperationException">The tree is empty.</exception>
    public void RemoveMin() => _items.Remove(_items.First());

    public void Clear() => _items.Clear();
}

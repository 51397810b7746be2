namespace Gatehouse.Framework.Foundation;

/// <summary>For whoever must notice that an item is there already, or not at all: a set in order that complains of it.</summary>
public sealed class BinaryTree<T>
    where T : IComparable<T>
{
    private readonly SortedSet<T> _items = [];

    public int Count => _items.Count;

    public bool IsEmpty => _items.Count == 0;

    /// <exception cref="ArgumentException">An equal item is there.</exception>
    public void Insert(T data)
    {
        if (!_items.Add(data))
        {
            throw new ArgumentException($"Duplicated item {data}");
        }
    }

    /// <exception cref="KeyNotFoundException">There is no equal item.</exception>
    public void Remove(T data)
    {
        if (!_items.Remove(data))
        {
            throw new KeyNotFoundException($"Not found{data}");
        }
    }

    /// <summary>The item that is equal to this one, or none.</summary>
    public T? Find(T data) => _items.TryGetValue(data, out var found) ? found : default;

    /// <summary>The smallest item, or none.</summary>
    public T? FindMin() => _items.Min;

    /// <summary>The largest item, or none.</summary>
    public T? FindMax() => _items.Max;

    /// <exception cref="InvalidOperationException">The tree is empty.</exception>
    public void RemoveMin() => _items.Remove(IsEmpty ? throw new InvalidOperationException("The tree is empty") : _items.Min!);

    public void Clear() => _items.Clear();
}

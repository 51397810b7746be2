namespace Gatehouse.Framework.Foundation.Collections;

/// <summary>First in, first out, and anything can leave from the middle.</summary>
public sealed class LinkedQueue<T>
{
    private readonly LinkedList<T> _list = [];

    public int Count => _list.Count;

    public void Enqueue(T item) => _list.AddLast(item);

    /// <exception cref="InvalidOperationException">The queue is empty.</exception>
    public T Dequeue()
    {
        var first = Peek();
        _list.RemoveFirst();
        return first;
    }

    /// <exception cref="InvalidOperationException">The queue is empty.</exception>
    public T Peek() => _list.First is { } first ? first.Value : throw new InvalidOperationException("The queue is empty");

    /// <summary>Removes the oldest item equal to this one.</summary>
    public bool Remove(T item) => _list.Remove(item);

    public void Clear() => _list.Clear();
}

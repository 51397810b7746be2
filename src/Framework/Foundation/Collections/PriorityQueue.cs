namespace Gatehouse.Framework.Foundation.Collections;

/// <summary>Gives out first what its comparison puts first.</summary>
public sealed class PriorityQueue<T>(Comparison<T> compareFunction, int size)
{
    private PriorityQueue<T, T> _queue = new(size, Comparer<T>.Create(compareFunction));

    public int Length => _queue.Count;

    public bool IsEmpty() => _queue.Count == 0;

    public PriorityQueue<T> Enqueue(T value)
    {
        _queue.Enqueue(value, value);
        return this;
    }

    public PriorityQueue<T> EnqueueArray(T[] values)
    {
        _queue.EnqueueRange(values.Select(value => (value, value)));
        return this;
    }

    /// <returns>The type's default when the queue is empty.</returns>
    public T? Dequeue() => _queue.TryDequeue(out var first, out _) ? first : default;

    /// <returns>The type's default when the queue is empty.</returns>
    public T? Peek() => _queue.TryPeek(out var first, out _) ? first : default;

    public PriorityQueue<T> Clone() =>
        new(compareFunction, size) { _queue = new PriorityQueue<T, T>(_queue.UnorderedItems, _queue.Comparer) };

    /// <summary>The items in the order in which they would leave.</summary>
    public T[] ToArray()
    {
        var rest = Clone()._queue;
        var items = new T[rest.Count];
        for (var i = 0; i < items.Length; i++)
        {
            items[i] = rest.Dequeue();
        }

        return items;
    }

    public override string ToString() => $"[{string.Join(',', ToArray())}]";

    public void Clear() => _queue.Clear();
}

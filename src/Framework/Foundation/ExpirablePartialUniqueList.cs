using System.Collections.ObjectModel;

namespace Gatehouse.Framework.Foundation;

/// <summary>A list without duplicates that knows of each item when it was updated and whether it is complete. A new one is partial.</summary>
/// <param name="now">The time in whole seconds.</param>
/// <param name="expirationDuration">So many seconds after its update, an item is no longer known to be right.</param>
public sealed class ExpirablePartialUniqueList<T>(Func<int> now, int expirationDuration) : Collection<T>
    where T : notnull
{
    private readonly Dictionary<T, InfoNode> _info = [];

    public bool IsComplete(T item) => !InfoOf(item).IsPartial;

    public bool IsPartial(T item) => InfoOf(item).IsPartial;

    public void SetAsPartial(T item) => InfoOf(item).IsPartial = true;

    public void SetAsComplete(T item) => InfoOf(item).IsPartial = false;

    public void SetAsUpdated(T item) => InfoOf(item).LastUpdateTime = now();

    public float LastUpdateTime(T item) => InfoOf(item).LastUpdateTime;

    public int CalculateTimeToExpire(T item) => expirationDuration + InfoOf(item).LastUpdateTime - now();

    public bool IsExpired(T item) => CalculateTimeToExpire(item) < 1;

    protected override void InsertItem(int index, T item)
    {
        RefuseDuplicate(item);
        base.InsertItem(index, item);
        _info.Add(item, new InfoNode { LastUpdateTime = now() });
    }

    protected override void SetItem(int index, T item)
    {
        if (!this[index].Equals(item))
        {
            RefuseDuplicate(item);
        }

        _info.Remove(this[index]);
        base.SetItem(index, item);
        _info.Add(item, new InfoNode { LastUpdateTime = now() });
    }

    protected override void RemoveItem(int index)
    {
        _info.Remove(this[index]);
        base.RemoveItem(index);
    }

    protected override void ClearItems()
    {
        _info.Clear();
        base.ClearItems();
    }

    private void RefuseDuplicate(T item)
    {
        if (_info.ContainsKey(item))
        {
            throw new ArgumentException($"Element {item} is already present in list.");
        }
    }

    private InfoNode InfoOf(T item) =>
        _info.GetValueOrDefault(item) ?? throw new KeyNotFoundException($"Element {item} is not present in collection.");

    private sealed class InfoNode
    {
        public bool IsPartial { get; set; } = true;

        public int LastUpdateTime { get; set; }
    }
}

/*
 * Pairs a list with a dictionary that holds an update time and a partial flag for each item.
 * Collection sends its adds, replacements, removals and clears through the four overrides, which
 * change list and dictionary together. The queries and setters then find an item's node through
 * InfoOf, which throws for an item that is not in the list.
 */
using System.Collections.ObjectModel;

namespace Gatehouse.Framework.Foundation.Collections;

/// <summary>Items that are known to be right only for a while.</summary>
public interface IExpirableCollection<T> : IEnumerable<T>
{
    bool IsExpired(T item);

    float LastUpdateTime(T item);

    void SetAsUpdated(T item);

    /// <summary>
    /// Zero or negative once the item has expired.
    /// </summary>
    int CalculateTimeToExpire(T item);
}

/// <summary>Items of which perhaps only a part is known.</summary>
public interface IPartialDataCollection<T> : IEnumerable<T>
{
    bool IsComplete(T item);

    bool IsPartial(T item);

    void SetAsPartial(T item);

    void SetAsComplete(T item);
}

/// <summary>A list without duplicates that knows of each item when it was updated and whether it is complete. A new one is partial.</summary>
public sealed class ExpirablePartialUniqueList<T>(ITimeProvider timeProvider, int expirationDuration)
    : Collection<T>, IExpirableCollection<T>, IPartialDataCollection<T>
    where T : notnull
{
    /// <summary>
    /// Has exactly one node per listed item. Items are keys here, so their equality and hash code
    /// must not change while they are listed.
    /// </summary>
    private readonly Dictionary<T, InfoNode> _info = [];

    public bool IsComplete(T item) => !InfoOf(item).IsPartial;

    public bool IsPartial(T item) => InfoOf(item).IsPartial;

    public void SetAsPartial(T item) => InfoOf(item).IsPartial = true;

    public void SetAsComplete(T item) => InfoOf(item).IsPartial = false;

    /// <summary>
    /// Restarts only the clock; a partial item stays partial.
    /// </summary>
    public void SetAsUpdated(T item) => InfoOf(item).LastUpdateTime = timeProvider.Time;

    public float LastUpdateTime(T item) => InfoOf(item).LastUpdateTime;

    /// <summary>
    /// With a duration of 60, an item updated at 100 has 30 left at time 130.
    /// </summary>
    public int CalculateTimeToExpire(T item) => expirationDuration + InfoOf(item).LastUpdateTime - timeProvider.Time;

    /// <summary>
    /// The item expires as the remainder reaches 0: updated at 100 with a duration of 60, it is
    /// good at 159 and expired at 160.
    /// </summary>
    public bool IsExpired(T item) => CalculateTimeToExpire(item) < 1;

    protected override void InsertItem(int index, T item)
    {
        // Checked before anything changes, so a refused item leaves both list and dictionary as
        // they were.
        RefuseDuplicate(item);
        base.InsertItem(index, item);
        _info.Add(item, new InfoNode { LastUpdateTime = timeProvider.Time });
    }

    protected override void SetItem(int index, T item)
    {
        // An item may be replaced by one equal to itself; an equal item at any other index is
        // refused.
        if (!this[index].Equals(item))
        {
            RefuseDuplicate(item);
        }

        // The old node must go first, or Add would throw when the new item equals the old. The
        // replacement starts out partial, with a fresh time.
        _info.Remove(this[index]);
        base.SetItem(index, item);
        _info.Add(item, new InfoNode { LastUpdateTime = timeProvider.Time });
    }

    protected override void RemoveItem(int index)
    {
        // Must come before the base call, after which the index points at another item or at none.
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
            throw new DuplicateItemException($"Element {item} is already present in list.");
        }
    }

    private InfoNode InfoOf(T item) =>
        _info.GetValueOrDefault(item) ?? throw new ItemNotFoundException($"Element {item} is not present in collection.");

    private sealed class InfoNode
    {
        public bool IsPartial { get; set; } = true;

        public int LastUpdateTime { get; set; }
    }
}

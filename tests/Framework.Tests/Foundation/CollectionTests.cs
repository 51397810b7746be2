using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Foundation.Collections;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class CollectionTests : ITimeProvider
{
    public int Time { get; private set; } = 100;

    [Fact]
    public void An_item_can_leave_a_linked_queue_from_the_middle()
    {
        var queue = new LinkedQueue<string>();
        queue.Enqueue("A");
        queue.Enqueue("B");
        queue.Enqueue("A");

        Assert.True(queue.Remove("A"));
        Assert.False(queue.Remove("C"));
        Assert.Equal(("B", "A", 0), (queue.Dequeue(), queue.Dequeue(), queue.Count));
        Assert.Throws<InvalidOperationException>(() => queue.Dequeue());
    }

    [Fact]
    public void Items_expire_after_their_last_update_and_are_partial_until_completed()
    {
        var list = new ExpirablePartialUniqueList<string>(this, 60) { "clan" };
        Assert.Equal((60, true, 100f), (list.CalculateTimeToExpire("clan"), list.IsPartial("clan"), list.LastUpdateTime("clan")));
        list.SetAsComplete("clan");
        Assert.True(list.IsComplete("clan"));

        Time = 159;
        Assert.False(list.IsExpired("clan"));
        Time = 160;
        Assert.True(list.IsExpired("clan"));
        list.SetAsUpdated("clan");
        Assert.Equal(60, list.CalculateTimeToExpire("clan"));
    }

    [Fact]
    public void A_unique_list_refuses_duplicates_and_forgets_what_leaves()
    {
        var list = new ExpirablePartialUniqueList<string>(this, 60) { "a", "b" };
        Assert.Throws<DuplicateItemException>(() => list.Add("a"));
        Assert.Throws<DuplicateItemException>(() => list.Insert(0, "b"));
        Assert.Throws<DuplicateItemException>(() => list[0] = "b");
        Assert.Equal(["a", "b"], list);

        list[0] = "c";
        Assert.False(list.Remove("a"));
        var error = Assert.Throws<ItemNotFoundException>(() => list.IsExpired("a"));
        Assert.Equal("Element a is not present in collection.", error.Message);
        list.RemoveAt(0);
        list.Add("c");
        Assert.True(list.IsPartial("c"));
    }

    [Fact]
    public void A_priority_queue_shows_its_order_without_losing_it()
    {
        var queue = new PriorityQueue<int>((a, b) => a.CompareTo(b), 2).Enqueue(5).EnqueueArray([1, 3]);

        Assert.Equal("[1,3,5]", queue.ToString());
        Assert.Equal((1, 3, 5, 0), (queue.Dequeue(), queue.Dequeue(), queue.Dequeue(), queue.Dequeue()));
        Assert.Equal("[]", queue.ToString());
    }

    [Fact]
    public void A_tree_keeps_each_item_once()
    {
        var tree = new BinaryTree<int>();
        Assert.Throws<InvalidOperationException>(tree.RemoveMin);
        tree.Insert(5);
        tree.Insert(3);
        tree.Insert(8);
        Assert.Equal("Duplicated item 3", Assert.Throws<DuplicateItemException>(() => tree.Insert(3)).Message);

        tree.Remove(5);
        Assert.Equal((3, 8, 2, 0), (tree.FindMin(), tree.FindMax(), tree.Count(), tree.Find(7)));
        Assert.Equal("Not found5", Assert.Throws<ItemNotFoundException>(() => tree.Remove(5)).Message);
        tree.RemoveMin();
        Assert.Equal(8, tree.FindMin());
    }
}

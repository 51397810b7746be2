/*
 * Checks two collections: a list of unique items that also tracks their age and completeness, and
 * a sorted binary tree. The list reads the time through a delegate, so tests move _now by hand
 * instead of waiting. For both, the failing cases matter as much as the results, since callers
 * depend on which calls throw and which return null.
 */
using Gatehouse.Framework.Foundation;
using Xunit;

namespace Gatehouse.Framework.Tests.Foundation;

public sealed class CollectionTests
{
    private int _now = 100;

    [Fact]
    public void Items_expire_after_their_last_update_and_are_partial_until_completed()
    {
        var list = new ExpirablePartialUniqueList<string>(() => _now, 60) { "clan" };
        Assert.Equal((60, true, 100f), (list.CalculateTimeToExpire("clan"), list.IsPartial("clan"), list.LastUpdateTime("clan")));
        list.SetAsComplete("clan");
        Assert.True(list.IsComplete("clan"));

        // Added at 100 with a life of 60, the item is still good at 159 and expired at exactly
        // 160. Updating it then starts a new full 60.
        _now = 159;
        Assert.False(list.IsExpired("clan"));
        _now = 160;
        Assert.True(list.IsExpired("clan"));
        list.SetAsUpdated("clan");
        Assert.Equal(60, list.CalculateTimeToExpire("clan"));
    }

    [Fact]
    public void A_unique_list_refuses_duplicates_and_forgets_what_leaves()
    {
        var list = new ExpirablePartialUniqueList<string>(() => _now, 60) { "a", "b" };
        Assert.Throws<ArgumentException>(() => list.Add("a"));
        Assert.Throws<ArgumentException>(() => list.Insert(0, "b"));
        // "b" already stands at index 1, so it can't be put at index 0 as well; the refused calls
        // leave the list as it was.
        Assert.Throws<ArgumentException>(() => list[0] = "b");
        Assert.Equal(["a", "b"], list);

        // Replacing by index also drops the record of "a", so asking for its state throws. The
        // same must hold for RemoveAt, or adding "c" again would be refused as a duplicate.
        list[0] = "c";
        Assert.False(list.Remove("a"));
        var error = Assert.Throws<KeyNotFoundException>(() => list.IsExpired("a"));
        Assert.Equal("Element a is not present in collection.", error.Message);
        list.RemoveAt(0);
        list.Add("c");
        Assert.True(list.IsPartial("c"));
    }

    [Fact]
    public void A_tree_keeps_its_items_in_order_and_complains_of_what_is_there_twice_or_not_at_all()
    {
        var tree = new BinaryTree<string>();
        Assert.Equal((true, null, null), (tree.IsEmpty, tree.FindMin(), tree.Find("pear")));
        // On an empty tree looking for the smallest item gives null, but removing it throws.
        Assert.Throws<InvalidOperationException>(tree.RemoveMin);

        Array.ForEach(["fig", "apple", "pear"], tree.Insert);
        Assert.Equal("Duplicated item fig", Assert.Throws<ArgumentException>(() => tree.Insert("fig")).Message);
        Assert.Equal("Not foundplum", Assert.Throws<KeyNotFoundException>(() => tree.Remove("plum")).Message);
        // "fig" went in first and lies between the other two in order, so its removal must keep
        // both neighbours reachable.
        tree.Remove("fig");
        Assert.Equal((2, "apple", "pear", "pear"), (tree.Count, tree.FindMin(), tree.FindMax(), tree.Find("pear")));
        tree.RemoveMin();
        Assert.Equal("pear", tree.FindMin());
    }
}
